/*
 * Shows the picture of a field as a button whose press opens the upload sheet passed in as
 * `Sheet`. A successful upload closes the sheet and hands the path to `onChange`; a failed one
 * just closes it. No picture is kept here, so a new one appears once the owner passes it back as
 * `value`.
 */
import { type ComponentType, useState } from 'react';
import { Image, type ImageSourcePropType, type ImageStyle, StyleSheet, TouchableOpacity } from 'react-native';
import { SvgImagePlaceholder } from '../shared/icons/glyphs';
import type { ImageUploadModalProps } from './newui/ImageUploadModal';

type Props = {
  label: string;
  /** Address of the stored picture. */
  value?: string | null;
  imageDefault?: ImageSourcePropType;
  onChange?: (path: string) => void;
  disabled?: boolean;
  isDark?: boolean;
  style: ImageStyle;
  /** The upload sheet of the look. */
  Sheet: ComponentType<ImageUploadModalProps>;
};

/** The picture of a field; a press lets the user choose another. */
export function PictureButton({ label, value, imageDefault, onChange, disabled, isDark, style, Sheet }: Props) {
  const [isOpen, setOpen] = useState(false);
  const source = value ? { uri: value } : imageDefault;
  // The placeholder takes numbers, so the style has to give its size in numbers: "50%" would
  // become NaN.
  const { width, height } = StyleSheet.flatten(style);
  return (
    <>
      <TouchableOpacity accessibilityRole="button" accessibilityLabel={label} disabled={disabled} onPress={() => setOpen(true)}>
        {source ? (
          <Image source={source} style={style} />
        ) : (
          <SvgImagePlaceholder isDark={isDark} width={Number(width)} height={Number(height)} />
        )}
      </TouchableOpacity>
      <Sheet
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
