/*
 * Shows a bottom sheet with one row for the camera and one for the album, and leaves the work
 * behind both to `usePictureUpload`. The sheet holds no visibility of its own: `visible` comes
 * from the owner, and leaving merely calls `uploadFailCallback`. While an upload runs, a waiting
 * mask is added as the last child of the window, after the two rows.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { toastHost } from '../../../base/toast';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { myStyleSheet } from '../../../theme/style';
import { WaitingMask } from '../../newui/WaitingMask';
import { type PictureUploadOptions, usePictureUpload } from '../../shared/media/usePictureUpload';
import { Backdrop } from '../../shared/overlays/Backdrop';
import { ModalWindow } from '../../shared/overlays/ModalWindow';

/**
 * Whatever is not named below belongs to the upload and goes to the hook unchanged.
 */
export type ImageUploadModalProps = PictureUploadOptions & {
  visible?: boolean;
  /** The user leaves without a picture: the owner hides the sheet. */
  uploadFailCallback?: () => void;
};

/** A sheet that takes a picture from the camera or the album and stores it. The owner hides it when it has the picture. */
export function ImageUploadModal({ visible = false, uploadFailCallback, ...options }: ImageUploadModalProps) {
  const { t } = useI18nFormat();
  // The inset becomes padding under the album row, which keeps it clear of the system's gesture
  // area at the bottom edge.
  const { bottom } = useSafeAreaInsets();
  const upload = usePictureUpload(options, toastHost.show);
  // A press on the backdrop and a close request of the system, such as Android's back button, take
  // the same way out.
  return (
    <ModalWindow visible={visible} onRequestClose={uploadFailCallback}>
      <View style={styles.above}>
        <Backdrop color="rgba(0, 0, 0, 0.5)" onPress={uploadFailCallback} />
      </View>
      <LinearGradient colors={['rgba(255, 255, 255, 0.24)', 'rgba(255, 255, 255, 0.04)']} style={styles.rim}>
        <LinearGradient colors={['#22272D', AppTheme.newBgColor]} style={[styles.sheet, { paddingBottom: bottom }]}>
          <TouchableOpacity accessibilityRole="button" onPress={upload.fromCamera} style={styles.row}>
            <Text style={styles.text}>{t('picture.camera')}</Text>
          </TouchableOpacity>
          <View style={styles.line} />
          <TouchableOpacity accessibilityRole="button" onPress={upload.fromAlbum} style={styles.row}>
            <Text style={styles.text}>{t('picture.album')}</Text>
          </TouchableOpacity>
        </LinearGradient>
      </LinearGradient>
      {upload.isUploading && <WaitingMask maskStyle={{}} />}
    </ModalWindow>
  );
}

/**
 * The rim is a gradient that shows through 1 unit of padding around the sheet, so the inner radius
 * is 28 - 1 = 27 and both curves run parallel. The bottom has no padding and thus no rim.
 */
const styles = {
  ...StyleSheet.create({
    above: { flex: 1 },
    rim: { borderTopLeftRadius: 28, borderTopRightRadius: 28, padding: 1, paddingBottom: 0 },
    sheet: { borderTopLeftRadius: 27, borderTopRightRadius: 27 },
    line: { height: 1, backgroundColor: AppTheme.newLineColor },
  }),
  ...myStyleSheet.create({
    row: { height: 60, alignItems: 'center', justifyContent: 'center' },
    text: { color: '#fff', fontSize: 16 },
  }),
};
