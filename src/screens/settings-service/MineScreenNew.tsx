/*
 * Shows the user's own settings in the new look, using the same useMine hook as the classic
 * screen. Rows call the hook to open pages, while the photo and deletion dialogs follow its single
 * mine.open value and so exclude each other. A finished upload goes to mine.keepPhoto; a failed
 * upload and a cancelled deletion both end in mine.close.
 */
import { Pressable, ScrollView, Text } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { myStyleSheet } from '../../theme/style';
import { ImageUploadModal } from '../../ui/forms/newui/ImageUploadModal';
import { Card } from '../../ui/newui/Card';
import { DefaultButton } from '../../ui/newui/DefaultButton';
import { DeleteModal } from '../../ui/newui/DeleteModal';
import { TouchRow, TouchRowStyles } from '../../ui/newui/TouchRow';
import { useSafeBottomHeight } from '../../ui/newui/useSafeBottomHeight';
import { ChevronRightGlyph } from '../../ui/shared/icons/glyphs';
import { Avatar } from '../../ui/shared/media/Avatar';
import { ViewWithRoleControl } from '../../ui/shared/rights/roleControls';
import { type MineProps, useMine } from './useMine';

export default function MineScreenNew(props: MineProps) {
  const { t } = useI18nFormat();
  // Used as the whole bottom padding, with nothing added to it, unlike the raw inset on the
  // classic screen.
  const bottom = useSafeBottomHeight();
  // The second argument is true here and false on the classic screen. Behaviour that both looks
  // share belongs in the hook, or the two screens drift apart.
  const mine = useMine(props, true);
  // The dialogs are rendered on every pass and shown through their visible flag, so closing one
  // does not unmount the element here. DeleteModal is given its header as a translation key but
  // its content as translated text; keep that difference when changing either string.
  return (
    <ScrollView contentContainerStyle={[styles.page, { paddingBottom: bottom }]}>
      <Card style={styles.card} contentStyle={styles.content}>
        <Pressable accessibilityRole="button" style={styles.photo} onPress={mine.changePhoto}>
          <Text style={styles.title}>{t('setting.avatar')}</Text>
          <Avatar image={mine.user.image} size={44} ring="rgba(255, 255, 255, 0.34)" />
          <ChevronRightGlyph size={20} color={AppTheme.newLabelColor} />
        </Pressable>
      </Card>
      <Card style={styles.card} contentStyle={TouchRowStyles.content}>
        <TouchRow title={t('setting.username')} value={mine.name} onPress={() => mine.openPage('name')} />
        <TouchRow title={t('account.common')} onPress={() => mine.openPage('custom')} />
        <TouchRow title={t('languageCode')} value={mine.language} onPress={mine.openLanguages} />
        {mine.hasAppearance && <TouchRow title={t('setting.appearance')} onPress={() => mine.openPage('appearance')} />}
      </Card>
      <Card style={styles.card} contentStyle={TouchRowStyles.content}>
        <TouchRow title={t('notice.accountsafe')} onPress={() => mine.openPage('account')} />
      </Card>
      <ViewWithRoleControl action="account_logoff">
        <Text role="button" style={styles.deletion} onPress={mine.askDeletion}>
          {t('setting.accountLogoff')}
        </Text>
      </ViewWithRoleControl>
      <DefaultButton title={t('setting.logout')} onPress={mine.signOut} containerStyle={styles.signOut} />

      <ImageUploadModal
        visible={mine.open === 'photo'}
        isCompress
        width={500}
        height={500}
        uploadSuccessCallback={mine.keepPhoto}
        uploadFailCallback={mine.close}
      />
      <DeleteModal
        visible={mine.open === 'deletion'}
        header="setting.logoffTittle"
        content={t('setting.logoffTip')}
        onConfirm={mine.deleteAccount}
        onCancel={mine.close}
      />
    </ScrollView>
  );
}

/**
 * The cards drop their own margin because the page already spaces its children with a gap of 16
 * and pads them at the sides. The automatic margin on signOut takes up the free height, which
 * works because flexGrow lets the page fill the screen.
 */
const styles = myStyleSheet.create({
  page: { flexGrow: 1, paddingHorizontal: 16, gap: 16 },
  card: { margin: 0 },
  content: { paddingHorizontal: 16 },
  photo: { flexDirection: 'row', alignItems: 'center', gap: 8, height: 76 },
  title: { flex: 1, fontSize: 14, color: '#fff' },
  deletion: { alignSelf: 'center', padding: 8, fontSize: 14, color: AppTheme.newLabelColor, textDecorationLine: 'underline' },
  signOut: { marginTop: 'auto' },
});
