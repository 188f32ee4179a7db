import { useAppSelector } from '../../../core/store';
import { Form } from '../../../ui/look/Form';
import { useLook } from '../../../ui/look/look';
import type { ControlRight } from '../../../ui/shared/rights/permissions';
import { useUser } from '../useUser';
import { type Limits, stationFields } from './fields';
import type { StationValues } from './stationValues';

type Props = {
  values: StationValues;
  limits: Limits;
  action: ControlRight;
  isBusy: boolean;
  onChange: (values: StationValues) => void;
  /** Without it the form has no button. */
  onSubmit?: (values: StationValues) => void;
};

/** The form that describes a station, under create and edit, for owners and installers. */
export function StationForm({ limits, ...form }: Props) {
  const { isOwner } = useUser();
  const isNew = useLook() === 'new';
  const stationTypes = useAppSelector(({ common }) => common.stationTypeList);
  return <Form kind="long" fields={stationFields({ ...limits, isOwner, isNew, stationTypes })} {...form} />;
}
