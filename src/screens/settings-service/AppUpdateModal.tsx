/*
 * Shows the number of the newer version from the store, with the same content in either of two
 * looks. Updating opens a link and leaves the window open, while putting it off stores the state
 * of the box and then tells the caller. When the update is forced, the box and the button for
 * later are both left out, so updating is the only thing offered.
 */
import { useEffect, useState } from 'react';
import { Pressable, Text, View } from 'react-native';
import { hasNewAppearanceOdm } from '../../base/brandFeatures';
import { StorageUtils } from '../../base/storage';
import type { AppVersionInfo } from '../../base/types';
import { useAppSelector } from '../../core/store';
import { i18nFormat, useI18nFormat } from '../../i18n';
import { openLink } from '../../platform/system';
import { channel } from '../../platform/updates';
import { AppTheme } from '../../theme';
import { myStyleSheet } from '../../theme/style';
import { Dialog } from '../../ui/classic/Dialog';
import { TButton as ClassicButton } from '../../ui/classic/TButton';
import { Toast } from '../../ui/classic/Toast';
import { BottomModal } from '../../ui/newui/BottomModal';
import { DefaultButton } from '../../ui/newui/DefaultButton';
import { MultipleCheckedImage, MultipleUncheckedImage } from '../../ui/newui/selectionMarks';
import { TButton } from '../../ui/newui/TButton';
import { CustomIcon } from '../../ui/shared/icons/icons';
import { UpdatePicture } from './UpdatePicture';

interface Props {
  visible: boolean;
  /** The user puts the update off. */
  onBackdropPress: () => void;
  /** Before anybody has signed in, the edition decides. */
  isNewUI?: boolean;
}

/**
 * Storage key of the box. The stored value only ticks the box here; whether the window shows is
 * decided by `visible` alone.
 */
const noReminder = 'isNoMoreRemindUpdate';

async function openUpdate({ googlePlayUrl, androidUrl }: AppVersionInfo) {
  // A channel whose name contains `aab` leads to the Google Play address, any other to
  // `androidUrl`.
  const address = channel().includes('aab') ? googlePlayUrl : androidUrl;
  // A missing address and a link that could not be opened end in the same toast; `||` keeps
  // `openLink` from being called without an address.
  if (!address || !(await openLink(address))) Toast.show({ title: i18nFormat('hasNotAndroidApk') });
}

/** Tells of a newer version of the app. One that the cloud demands cannot be put off. */
export default function AppUpdateModal({ visible, onBackdropPress, isNewUI = hasNewAppearanceOdm.includes(AppTheme.headerKey) }: Props) {
  const { t } = useI18nFormat();
  const { lastVersion, downloadUrl } = useAppSelector(({ app }) => app);
  const [isTicked, setTicked] = useState(false);
  // Only a real `true` forces the update; a missing value leaves the user the choice.
  const isForced = downloadUrl.isForceUpadate === true;

  // Read once, when the component mounts. Only a stored `true` ticks the box, so a first use and a
  // failed read both leave it empty.
  useEffect(() => {
    StorageUtils.get(noReminder).then(
      (stored) => setTicked(stored === true),
      (error) => console.log('The box stays empty:', error),
    );
  }, []);

  const later = async () => {
    // Stores `false` as well, so clearing the box takes back an earlier choice. The caller is told
    // only after the value has been stored.
    await StorageUtils.add(noReminder, isTicked);
    onBackdropPress();
  };
  const update = () => openUpdate(downloadUrl);
  const color = isNewUI ? AppTheme.newDescColor : '#111';

  // Built once for both looks; they differ here only in the colours and in how the box is drawn.
  const content = (
    <View style={styles.content}>
      <Text style={[styles.title, { color }]}>{t('newVersionFound')}</Text>
      <Text style={[styles.title, { color }]}>{`v${lastVersion}`}</Text>
      {!isForced && (
        <>
          <Pressable role="checkbox" aria-checked={isTicked} onPress={() => setTicked(!isTicked)} style={styles.box}>
            {isNewUI ? (
              isTicked ? (
                <MultipleCheckedImage style={styles.mark} />
              ) : (
                <MultipleUncheckedImage style={styles.mark} />
              )
            ) : (
              <CustomIcon
                name={isTicked ? 'icon_app_rect-checked_18' : 'icon_app_rect-uncheck_18'}
                size={18}
                color={isTicked ? AppTheme.buttonColor : '#969696'}
              />
            )}
            <Text style={{ color }}>{t('noMind')}</Text>
          </Pressable>
          {isTicked && <Text style={[styles.hint, { color: isNewUI ? color : AppTheme.errTipsColor }]}>{t('noRemindTextMsg')}</Text>}
        </>
      )}
    </View>
  );

  // A press beside the sheet does not close it, so `onBackdropPress` is reached only through the
  // button for later.
  if (isNewUI) {
    return (
      <BottomModal visible={visible} header="updates.alert" maskClosable={false}>
        {content}
        <View style={styles.stack}>
          <TButton title={t('updateNow')} onPress={update} />
          {!isForced && <DefaultButton title={t('LaterToSayAgain')} onPress={later} />}
        </View>
      </BottomModal>
    );
  }
  // Both buttons have `flex: 1`: they share the bar equally, and the single button of a forced
  // update fills it.
  return (
    <Dialog visible={visible}>
      <UpdatePicture color={AppTheme.buttonColor} />
      {content}
      <View style={styles.bar}>
        {!isForced && <ClassicButton isBorder title={t('LaterToSayAgain')} onPress={later} containerStyle={styles.half} />}
        <ClassicButton title={t('updateNow')} onPress={update} containerStyle={styles.half} />
      </View>
    </Dialog>
  );
}

const styles = myStyleSheet.create({
  content: { alignItems: 'center', padding: 20, gap: 6 },
  title: { fontSize: 16, fontWeight: 'bold', textAlign: 'center' },
  box: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 16 },
  // The picture has room for a finger around it.
  mark: { margin: -16 },
  hint: { fontSize: 12, textAlign: 'center' },
  stack: { gap: 16, paddingBottom: 20 },
  bar: { flexDirection: 'row', gap: 12, padding: 16, paddingTop: 0 },
  half: { flex: 1 },
});
