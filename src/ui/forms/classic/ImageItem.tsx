import { useState } from 'react';
import { Image, type ImageSourcePropType, TouchableOpacity } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { myStyleSheet } from '../../../theme/style';
import { SvgImagePlaceholder } from '../glyphs';
import { ImageUploadModal } from './ImageUploadModal';
import { type ItemProps, ItemRow } from './ItemRow';

export type ImageItemProps = ItemProps & {
  /** Address of the stored picture. */
  value?: string | null;
  imageDefault?: ImageSourcePropType;
  onChange?: (path: string) => void;
};

/** A row with a picture that opens the upload sheet. */
export function ImageItem({ value, imageDefault, onChange, ...row }: ImageItemProps) {
  const { t } = useI18nFormat();
  const [isOpen, setOpen] = useState(false);
  const source = value ? { uri: value } : imageDefault;
  return (
    <>
      <ItemRow
        {...row}
        showRequired
        layout={undefined}
        kind="image"
        end={
          <TouchableOpacity
            accessibilityRole="button"
            accessibilityLabel={row.title || t('image.upload.text')}
            disabled={row.disabled || row.readOnly}
            onPress={() => setOpen(true)}
          >
            {source ? (
              <Image source={source} style={styles.picture} />
            ) : (
              <SvgImagePlaceholder width={styles.picture.width} height={styles.picture.height} />
            )}
          </TouchableOpacity>
        }
      />
      <ImageUploadModal
        visible={isOpen}
        uploadSuccessCallback={({ path }) => {
          setOpen(false);
          onChange?.(path);
        }}
        uploadFailCallback={() => setOpen(false)}
      />
    </>
  );
}

const styles = myStyleSheet.create({ picture: { width: 76, height: 76 } });
