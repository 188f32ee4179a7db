/*
 * Puts a picture button at the right end of a form row: the row draws title, star and error, the
 * button shows the picture and passes changes to onChange. The button takes the row's title as its
 * label, or a general upload text when the title is empty, and is disabled on a disabled or
 * read-only row.
 */
import type { ImageSourcePropType } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { myStyleSheet } from '../../../theme/style';
import { PictureButton } from '../PictureButton';
import { ImageUploadModal } from './ImageUploadModal';
import { type ItemProps, ItemRow } from './ItemRow';

/**
 * The row's showRequired and layout are overridden: the star shows whenever isRequired is set, and
 * "compact" has no effect.
 */
export type ImageItemProps = ItemProps & {
  /** Address of the stored picture. */
  value?: string | null;
  imageDefault?: ImageSourcePropType;
  onChange?: (path: string) => void;
};

/** A row with a picture that opens the upload sheet. */
export function ImageItem({ value, imageDefault, onChange, ...row }: ImageItemProps) {
  const { t } = useI18nFormat();
  return (
    <ItemRow
      {...row}
      showRequired
      layout={undefined}
      kind="image"
      end={
        <PictureButton
          label={row.title || t('image.upload.text')}
          value={value}
          imageDefault={imageDefault}
          onChange={onChange}
          disabled={row.disabled || row.readOnly}
          style={styles.picture}
          Sheet={ImageUploadModal}
        />
      }
    />
  );
}

const styles = myStyleSheet.create({ picture: { width: 76, height: 76 } });
