/*
 * Shows a station form in two versions, one built with `FormLegacy` and one with `Form`. Their
 * options differ in shape: the first marks its rows with `isShown` and `isRequired`, the second
 * takes `rules` and can nest fields in a collapsible group. Classic holds the values itself and
 * passes them back down after a change, while NewLook hands over options and waits for `onSubmit`.
 * In both, the confirmed values end as JSON in the `saved` text.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { FormLegacy } from '../../../ui/forms/classic/FormLegacy';
import { Form } from '../../../ui/forms/newui/Form';
import type { FormFieldOption, FormItemOption, FormValues } from '../../../ui/forms/rules/types';
import { type GallerySection, Sample } from '../section';

const kinds = [
  { value: 1, text: 'Residential' },
  { value: 2, text: 'Commercial' },
];

const rows: FormItemOption[] = [
  { key: 'name', title: 'Station name', isShown: true, isRequired: true },
  { key: 'region', type: 'region', title: 'Country', isShown: true, isRequired: true, placeholder: 'Please select' },
  { key: 'type', type: 'pick', title: 'Station type', isShown: true, options: kinds },
  {
    key: 'capacity',
    type: 'inputNumber',
    title: 'Installed power',
    suffix: 'kWp',
    keyboardType: 'numeric',
    isShown: true,
    isRequired: true,
  },
  { key: 'date', type: 'date', title: 'Grid connection', isShown: true },
  { key: 'dhcp', type: 'switch', title: 'DHCP', isShown: true },
];

/**
 * An empty string means accepted, other text is the message to show. `String(value)` turns a
 * missing value into 'undefined', which has no @ and is refused. 'a@b' passes; 'a b@c' fails,
 * because no blank may stand before the @.
 */
const isMail = (value: unknown) => (/^\S+@\S+$/.test(String(value)) ? '' : 'This is no e-mail address');

const fields: FormFieldOption[] = [
  { key: 'name', title: 'Station name', rules: [{ required: true }] },
  { key: 'mail', type: 'email', title: 'E-mail', rules: [{ required: true }, { custom: isMail }] },
  { key: 'region', type: 'page', title: 'Country', routeName: '/common/region', placeholder: 'base.pleaseSelect' },
  { key: 'type', type: 'pick', title: 'Station type', options: kinds, placeholder: 'base.pleaseSelect' },
  { key: 'capacity', type: 'inputNumber', title: 'Installed power', suffix: 'kWp', rules: [{ required: true }] },
  { key: 'date', type: 'date', title: 'Grid connection' },
  { key: 'dhcp', type: 'switch', title: 'DHCP' },
  {
    key: 'more',
    title: 'More',
    collapsible: true,
    fields: [
      { key: 'image', type: 'image', title: 'Picture' },
      { key: 'notes', type: 'textarea' },
    ],
  },
];

function Classic() {
  // Starts without any key, so each row has to cope with an undefined value until `onChange`
  // stores the first object.
  const [values, setValues] = useState<FormValues>({});
  const [saved, setSaved] = useState('nothing yet');
  return (
    <Sample name={`Saved: ${saved}`}>
      <View style={styles.page}>
        <FormLegacy
          options={rows}
          value={values}
          onChange={setValues}
          onConfirm={(all) => setSaved(JSON.stringify(all))}
          title="New station"
        />
      </View>
    </Sample>
  );
}

function NewLook() {
  const [saved, setSaved] = useState('nothing yet');
  return (
    <Sample name="New station">
      <Text style={styles.saved}>{`Saved: ${saved}`}</Text>
      <View style={styles.page}>
        <Form options={fields} onSubmit={(all) => setSaved(JSON.stringify(all))} />
      </View>
    </Sample>
  );
}

const styles = StyleSheet.create({ page: { height: 480 }, saved: { color: '#8a8f98', fontSize: 11 } });

export default { title: 'Forms', Classic, NewLook } satisfies GallerySection;
