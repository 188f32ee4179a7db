/*
 * Shows the chosen pictures as square tiles and, while there is room, a tile that opens the upload
 * sheet. The list itself belongs to `useFeedback`; only the open state of the sheet is kept here.
 * A picture that can't be displayed is handed to `refusePicture`, which takes it out of the list
 * and tells the user. The paths serve as keys, which works because `addPicture` drops duplicates.
 */
import { useState } from 'react';
import { Image, StyleSheet, TouchableOpacity, View } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { ImageUploadModal as ClassicSheet } from '../../../ui/forms/classic/ImageUploadModal';
import { ImageUploadModal as NewSheet } from '../../../ui/forms/newui/ImageUploadModal';
import { useLook } from '../../../ui/look/look';
import { CloseGlyph, SvgImagePlaceholder } from '../../../ui/shared/icons/glyphs';
import { type Feedback, MAX_PICTURES } from './useFeedback';

/** The report's pictures, and the tile that adds one. */
export function FeedbackPictures({ feedback: { pictures, addPicture, removePicture, refusePicture } }: { feedback: Feedback }) {
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  const [isChoosing, setChoosing] = useState(false);
  // Both sheets take the same props here, so the look decides only which component is drawn.
  const Sheet = isNew ? NewSheet : ClassicSheet;
  return (
    <View style={styles.row}>
      {pictures.map((uri) => (
        <View key={uri} style={styles.tile}>
          <Image source={{ uri }} resizeMethod="resize" onError={() => refusePicture(uri)} style={styles.picture} />
          <TouchableOpacity
            accessibilityRole="button"
            accessibilityLabel={t('base.del')}
            hitSlop={10}
            onPress={() => removePicture(uri)}
            style={styles.remove}
          >
            <CloseGlyph size={12} color="#fff" />
          </TouchableOpacity>
        </View>
      ))}
      {pictures.length < MAX_PICTURES && (
        <TouchableOpacity
          accessibilityRole="button"
          accessibilityLabel={t('picture.add')}
          onPress={() => setChoosing(true)}
          style={styles.tile}
        >
          <SvgImagePlaceholder isDark={isNew} width="100%" height="100%" />
        </TouchableOpacity>
      )}
      <Sheet
        visible={isChoosing}
        isCrop={false}
        isNeedBeforeUpload={false}
        uploadSuccessCallback={({ path }) => {
          // Closed on success and on failure alike; only success adds a path.
          setChoosing(false);
          addPicture(path);
        }}
        uploadFailCallback={() => setChoosing(false)}
      />
    </View>
  );
}

/**
 * A quarter of the width per tile puts four in the row, as many as `MAX_PICTURES`. With three
 * pictures the adding tile takes the fourth place, and with four it is gone. The row's margin of
 * -4 cancels the outer padding of the tiles.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginTop: 8, marginHorizontal: -4 },
  tile: { width: '25%', aspectRatio: 1, padding: 4 },
  picture: { flex: 1, borderRadius: 8 },
  remove: { position: 'absolute', top: 0, right: 0, padding: 4, borderRadius: 10, backgroundColor: '#646464' },
});
