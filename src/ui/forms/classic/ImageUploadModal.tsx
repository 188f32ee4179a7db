/*
 * Shows a sheet with camera, album and cancel rows under a dimmed backdrop. The first two call
 * functions from usePictureUpload, which receives all props but visible and uploadFailCallback,
 * and a loading mask covers the time while it reports an upload. Cancel, a press on the backdrop
 * and the window's close request all lead to uploadFailCallback. The sheet keeps no open state of
 * its own, so the owner must turn visible off to close it.
 */
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { toastHost } from '../../../base/toast';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { myStyleSheet } from '../../../theme/style';
import { LoadingMaskModal } from '../../classic/LoadingMaskModal';
import { usePictureUpload } from '../../shared/media/usePictureUpload';
import { Backdrop } from '../../shared/overlays/Backdrop';
import { ModalWindow } from '../../shared/overlays/ModalWindow';
import type { ImageUploadModalProps } from '../newui/ImageUploadModal';

/** The light sheet that takes a picture from the camera or the album and stores it. */
export function ImageUploadModal({ visible = false, uploadFailCallback, ...options }: ImageUploadModalProps) {
  const { t } = useI18nFormat();
  const upload = usePictureUpload(options, toastHost.show);
  // Each key is both the React key and the translation key, so keys must differ. A row without a
  // color keeps the dark one of styles.text.
  const rows = [
    { key: 'picture.camera', onPress: upload.fromCamera },
    { key: 'picture.album', onPress: upload.fromAlbum },
    { key: 'cancel', onPress: uploadFailCallback, color: AppTheme.buttonColor },
  ];
  return (
    <ModalWindow visible={visible} onRequestClose={uploadFailCallback}>
      <View style={styles.above}>
        <Backdrop color="rgba(0, 0, 0, 0.5)" onPress={uploadFailCallback} />
      </View>
      <View style={styles.sheet}>
        {rows.map(({ key, onPress, color }, index) => (
          <TouchableOpacity key={key} accessibilityRole="button" onPress={onPress} style={[styles.row, index > 0 && styles.line]}>
            <Text style={[styles.text, !!color && { color }]}>{t(key)}</Text>
          </TouchableOpacity>
        ))}
      </View>
      {upload.isUploading && <LoadingMaskModal maskStyle={{}} />}
    </ModalWindow>
  );
}

const styles = {
  ...StyleSheet.create({
    above: { flex: 1 },
    sheet: { backgroundColor: '#fff', borderTopLeftRadius: 8, borderTopRightRadius: 8 },
    line: { borderTopWidth: 0.5, borderTopColor: '#efefef' },
  }),
  ...myStyleSheet.create({
    row: { height: 50, alignItems: 'center', justifyContent: 'center' },
    text: { fontSize: 16, color: '#111111' },
  }),
};
