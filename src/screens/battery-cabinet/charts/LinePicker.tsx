/*
 * Translates between the plain keys its caller keeps and the option objects that the picker of
 * either look works with.
 */
import { ParamSelectLegacy } from '../../../ui/charts/ParamSelectLegacy';
import { useLook } from '../../../ui/look/look';
import { ParamSelect } from '../../../ui/newui/ParamSelect';

type Option = { key: string; header: string; unit: string };
type Props = { options: Option[]; keys: readonly string[]; onChange: (keys: string[]) => void; tip?: string; onOpen?: () => void };

/** Chooses any number of lines, in two units at most. */
export function LinePicker({ options, keys, onChange, tip, onOpen }: Props) {
  const Picker = useLook() === 'new' ? ParamSelect : ParamSelectLegacy;
  // A key without a matching option drops out of `value`, as happens while the options are still
  // empty. The caller's keys stay unchanged until the user picks.
  return (
    <Picker
      options={options}
      value={keys.flatMap((key) => options.find((one) => one.key === key) ?? [])}
      isReset
      maxUnit={2}
      tip={tip}
      onClick={onOpen}
      onChange={(list) => onChange(list.map(({ key }) => String(key)))}
    />
  );
}
