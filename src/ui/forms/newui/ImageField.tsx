/*
 * Lays out a picture field with an optional title, a thumbnail button and texts beside it that
 * tell the accepted format and the error. It keeps no state: the button receives the stored
 * address, the owner's `onChange` and the upload sheet to open. A new picture therefore shows here
 * once the owner passes its address back as `value`.
 */
import { type ImageSourcePropType, Text, View } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { myStyleSheet } from '../../../theme/style';
import { PictureButton } from '../PictureButton';
import { FieldStyles } from './fieldStyles';
import { ImageUploadModal } from './ImageUploadModal';

type Props = {
  title?: string;
  /** Address of the stored picture. */
  value?: string | null;
  /**
   * Handed to the button together with `value`; the choice between the two is made there.
   */
  imageDefault?: ImageSourcePropType;
  onChange?: (path: string) => void;
  disabled?: boolean;
  /**
   * Has the same effect as `disabled` here: either one disables the button, and the texts beside
   * it keep their look.
   */
  readOnly?: boolean;
  /**
   * Stands below the format hint; an empty text adds no line.
   */
  error?: string;
};

/** A picture field: a thumbnail that opens the upload sheet. */
export function ImageField({ title, value, imageDefault, onChange, disabled = false, readOnly = false, error }: Props) {
  const { t } = useI18nFormat();
  return (
    <View>
      {!!title && (
        <View style={FieldStyles.verticalLabel}>
          <Text style={FieldStyles.verticalLabelText}>{title}</Text>
        </View>
      )}
      <View style={[FieldStyles.horizontalFieldContainer, styles.row]}>
        <PictureButton
          label={t('image.upload.text')}
          value={value}
          imageDefault={imageDefault}
          onChange={onChange}
          disabled={disabled || readOnly}
          isDark
          style={styles.picture}
          Sheet={ImageUploadModal}
        />
        <View style={styles.texts}>
          <Text style={styles.text}>{t('image.upload.text')}</Text>
          <Text style={styles.format}>{t('upload.fileFormat')}</Text>
          {!!error && <Text style={styles.error}>{error}</Text>}
        </View>
      </View>
    </View>
  );
}

const styles = myStyleSheet.create({
  row: { paddingVertical: 12 },
  picture: { width: 52, height: 52, borderRadius: 8 },
  texts: { flex: 1, marginLeft: 16 },
  text: { color: '#fff', fontSize: 14 },
  format: { color: AppTheme.newLabelColor, fontSize: 12, marginTop: 4 },
  error: { color: AppTheme.errorTextColor, fontSize: 12, marginTop: 4 },
});
