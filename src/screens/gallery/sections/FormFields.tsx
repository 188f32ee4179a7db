/*
 * Shows the form fields of both looks as working forms. Each look holds all its values in one
 * record, and a small helper ties a field to a key by supplying its value and its change handler.
 * A field spreads the helper's result, so adding one takes only a new key. Rows without it show
 * fixed values or need none.
 */
import { useState } from 'react';
import { Card } from '../../../ui/classic/Card';
import { ButtonItem } from '../../../ui/forms/classic/ButtonItem';
import { DateItem } from '../../../ui/forms/classic/DateItem';
import { ImageItem } from '../../../ui/forms/classic/ImageItem';
import { NumberItem } from '../../../ui/forms/classic/NumberItem';
import { PagePickItem } from '../../../ui/forms/classic/PagePickItem';
import { SelectItem } from '../../../ui/forms/classic/SelectItem';
import { SwitchItem } from '../../../ui/forms/classic/SwitchItem';
import { TextItem } from '../../../ui/forms/classic/TextItem';
import { CheckBoxSingleButton } from '../../../ui/forms/newui/CheckBoxSingleButton';
import { CircularProgressLoading } from '../../../ui/forms/newui/CircularProgressLoading';
import { CustomInput } from '../../../ui/forms/newui/CustomInput';
import { NumberInput } from '../../../ui/forms/newui/NumberInput';
import { RowView } from '../../../ui/forms/newui/RowView';
import { Search } from '../../../ui/forms/newui/Search';
import { SignInInput } from '../../../ui/forms/newui/SignInInput';
import { SvgNoticeNoMessage } from '../../../ui/forms/newui/SvgNoticeNoMessage';
import { SwitchField } from '../../../ui/forms/newui/SwitchField';
import { type GallerySection, Sample } from '../section';

const inverters = [
  { value: 1, text: 'Hybrid inverter' },
  { value: 2, text: 'Grid inverter' },
  { value: 3, text: 'Battery cabinet' },
];
/**
 * Sample history for the sign-in field, which gets it through historyList.
 */
const accounts = [{ account: 'owner@example.com' }, { account: 'installer@example.com' }];
/**
 * Returns the message to show, or an empty string when the text is accepted: '100' passes and
 * '101' gives 'At most 100'. Text that is no number becomes NaN, which is not greater than 100, so
 * it passes, and so does an empty field, which counts as 0. There is no lower bound.
 */
const outOfRange = (text: string) => (Number(text) > 100 ? 'At most 100' : '');

function Classic() {
  // Keys left out here, such as mail or price, read as undefined until their field first reports a
  // change. The limit is kept as text, while kind is the number of an entry in inverters: 2
  // selects 'Grid inverter'.
  const [values, setValues] = useState<Record<string, unknown>>({ name: 'Home', limit: '0', kind: 2, date: '2024-12-25', on: true });
  // The record holds unknown values, and the cast to never lets each one fit the value prop of any
  // field. The compiler therefore cannot notice a mismatch, so the initial value under a key has
  // to suit the field that uses it.
  const field = (key: string) => ({
    value: values[key] as never,
    // Copies the latest record and replaces one key. Because it starts from last and not from
    // values, two fields that report before the next render both keep their change; a copy of
    // values would lose the first.
    onChange: (value: unknown) => setValues((last) => ({ ...last, [key]: value })),
  });
  // The compact rows have fixed values and no change handler, so they show the layout without
  // touching the record. isLast is set on the closing row of each card.
  return (
    <>
      <Sample name="Text, password, number">
        <Card>
          <TextItem title="Station name" isRequired message="Shown in every list" {...field('name')} />
          <TextItem title="E-mail" placeholder="Optional" {...field('mail')} />
          <TextItem title="Password" type="password" {...field('password')} />
          <NumberItem title="Export limit" suffix="%" verify={outOfRange} canCopy keyboardType="numeric" {...field('limit')} />
          <NumberItem title="Price" placeholder="per kWh" suffix="EUR" maxDecimalLength={4} {...field('price')} />
          <TextItem title="Serial number" readOnly value="9B0050ES24170123" isLast />
        </Card>
      </Sample>
      <Sample name="Chosen elsewhere">
        <Card>
          <PagePickItem title="Country" type="region" placeholder="Please select" isRequired {...field('region')} />
          <SelectItem title="Device" options={inverters} {...field('kind')} />
          <DateItem title="Grid connection" type="date" valueFormat="DD.MM.YYYY" {...field('date')} />
          <DateItem title="Start" type="time" detailType="specificTime" placeholder="hh:mm" {...field('time')} />
          <SwitchItem title="DHCP" {...field('on')} />
          <ButtonItem title="Charge manager" />
          <ImageItem title="Picture" error="A picture is needed" isLast {...field('picture')} />
        </Card>
      </Sample>
      <Sample name="Compact rows">
        <Card contentStyle={{ paddingVertical: 0 }}>
          <PagePickItem layout="compact" title="Time zone" type="time-zone" value="UTC+01:00" />
          <DateItem layout="compact" title="Start date" type="date" value="2024-12-25" />
          <ButtonItem layout="compact" title="Delete company" isLast />
        </Card>
      </Sample>
    </>
  );
}

/**
 * Has a record of its own, so a key that also occurs in the classic form, such as name or limit,
 * is edited independently here.
 */
function NewLook() {
  // The only non-text start value is agreed, which the checkbox reads. The limit of '12.5' is
  // within what outOfRange accepts.
  const [values, setValues] = useState<Record<string, unknown>>({ name: 'Home', limit: '12.5', agreed: true });
  // Same contract as in the classic form: spread the result into a field that takes value and
  // onChange.
  const field = (key: string) => ({
    value: values[key] as never,
    onChange: (value: unknown) => setValues((last) => ({ ...last, [key]: value })),
  });
  // The checkbox takes checked instead of value, so it cannot spread the helper and borrows only
  // its onChange. The double negation turns an unset entry into false, which keeps checked a real
  // boolean. The code field's onSendCode just answers true and sends nothing, and the two RowViews
  // show constants.
  return (
    <>
      <Sample name="Sign-in fields">
        <SignInInput preIconName="icon_app_mail" placeholder="E-mail" showHistoryList historyList={accounts} {...field('account')} />
        <SignInInput type="password" placeholder="Password" error="base.cannotEmpty" {...field('password')} />
        <CheckBoxSingleButton text="login.rememberMe" checked={!!values.agreed} onChange={(agreed) => field('agreed').onChange(agreed)} />
      </Sample>
      <Sample name="Vertical and horizontal">
        <CustomInput layout="vertical" title="Station name" rules={[{ required: true }]} allowClear {...field('name')} />
        <CustomInput layout="vertical" title="Code" type="code" error="Wrong code" onSendCode={() => true} {...field('code')} />
        <CustomInput layout="horizontal" title="Installer" placeholder="base.pleaseEnter" {...field('installer')} />
        <NumberInput title="Export limit" suffix="%" verify={outOfRange} tooltip="Of the rated power" {...field('limit')} />
        <SwitchField layout="horizontal" title="Zero export" tooltip="Nothing goes to the grid" {...field('zeroExport')} />
        <NumberInput layout="vertical" title="Price" placeholder="0.25" suffix="EUR/kWh" {...field('price')} />
      </Sample>
      <Sample name="Search, rows, ring">
        <Search clearable {...field('search')} />
        <RowView title="Serial number" value="9B0050ES24170123" canCopy />
        <RowView title="Today" value={12.4} suffix="kWh" />
        <CircularProgressLoading />
        <SvgNoticeNoMessage />
      </Sample>
    </>
  );
}

/**
 * Offers both looks under one title; the shorthand names Classic and NewLook are the keys checked
 * against GallerySection.
 */
export default { title: 'Form fields', Classic, NewLook } satisfies GallerySection;
