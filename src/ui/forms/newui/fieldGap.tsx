import { View } from 'react-native';
import type { FormFieldOption } from '../rules/types';

/** Fields that have no title above them stand close together otherwise. */
export const withGap = (field: FormFieldOption): FormFieldOption => ({
  ...field,
  renderAfterItem: (
    <>
      {field.renderAfterItem}
      <View style={{ height: 16 }} />
    </>
  ),
});
