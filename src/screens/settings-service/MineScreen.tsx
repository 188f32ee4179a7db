/*
 * Shows the signed-in user's own settings in the classic look: photo, name, links to further
 * pages, language, account deletion and sign-out. State and actions come from useMine, and this
 * component maps them to rows and dialogs. Both dialogs hang on the single value mine.open, so at
 * most one of them is visible at a time, and mine.close serves as the way out of either.
 */
import { ScrollView, Text } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useI18nFormat } from '../../i18n';
import { myStyleSheet } from '../../theme/style';
import { Card } from '../../ui/classic/Card';
import { ConfirmModal } from '../../ui/classic/ConfirmModal';
import { TButton } from '../../ui/classic/TButton';
import { TouchRow } from '../../ui/classic/TouchRow';
import { TouchView } from '../../ui/classic/TouchView';
import { ImageUploadModal } from '../../ui/forms/classic/ImageUploadModal';
import { ChevronRightGlyph } from '../../ui/shared/icons/glyphs';
import { Avatar } from '../../ui/shared/media/Avatar';
import { ViewWithRoleControl } from '../../ui/shared/rights/roleControls';
import { type MineProps, useMine } from './useMine';

export default function MineScreen(props: MineProps) {
  const { t } = useI18nFormat();
  // The bottom inset is added to the usual 16, so an inset of 34 gives 50. The specific
  // paddingBottom wins over the general padding in styles.page.
  const { bottom } = useSafeAreaInsets();
  const mine = useMine(props, false);
  // The appearance row may be left out, but the account row after it is always there and has no
  // border, so the card never ends in a dividing line. Deletion sits inside a role control for
  // account_logoff and asks for confirmation first; sign-out calls the hook directly.
  return (
    <ScrollView contentContainerStyle={[styles.page, { paddingBottom: bottom + 16 }]}>
      <Card contentStyle={styles.card}>
        <TouchView style={styles.photo} onPress={mine.changePhoto}>
          <Text style={styles.title}>{t('setting.avatar')}</Text>
          <Avatar image={mine.user.image} size={44} />
          <ChevronRightGlyph size={16} color="#323232" />
        </TouchView>
      </Card>
      <Card contentStyle={styles.card}>
        <TouchRow borderBottom title={t('setting.username')} value={mine.name} onPress={() => mine.openPage('name')} />
        <TouchRow borderBottom title={t('account.common')} onPress={() => mine.openPage('custom')} />
        {mine.hasAppearance && <TouchRow borderBottom title={t('setting.appearance')} onPress={() => mine.openPage('appearance')} />}
        <TouchRow title={t('notice.accountsafe')} onPress={() => mine.openPage('account')} />
      </Card>
      <Card contentStyle={styles.card}>
        <TouchRow title={t('languageCode')} value={mine.language} onPress={mine.openLanguages} />
      </Card>
      <ViewWithRoleControl action="account_logoff">
        <Text role="button" style={styles.deletion} onPress={mine.askDeletion}>
          {t('setting.accountLogoff')}
        </Text>
      </ViewWithRoleControl>
      <TButton isBorder title={t('setting.logout')} onPress={mine.signOut} containerStyle={styles.signOut} />

      <ImageUploadModal
        visible={mine.open === 'photo'}
        isCompress
        width={500}
        height={500}
        uploadSuccessCallback={mine.keepPhoto}
        uploadFailCallback={mine.close}
      />
      <ConfirmModal
        visible={mine.open === 'deletion'}
        isSensitive
        title={t('setting.logoffTittle')}
        content={t('setting.logoffTip')}
        confirmText={t('setting.logoff.confirm')}
        confirm={mine.deleteAccount}
        cancel={mine.close}
      />
    </ScrollView>
  );
}

/**
 * The page grows to at least the height of the screen, and the automatic top margin then pushes
 * the sign-out button to the bottom. When the content is taller than the screen that margin
 * shrinks to nothing and the gap of 16 still separates the button from what is above.
 */
const styles = myStyleSheet.create({
  page: { flexGrow: 1, padding: 16, gap: 16 },
  card: { paddingHorizontal: 16, paddingVertical: 0 },
  photo: { flexDirection: 'row', alignItems: 'center', gap: 8, height: 72 },
  title: { flex: 1, fontSize: 14, color: '#111' },
  deletion: { alignSelf: 'center', padding: 8, fontSize: 14, color: '#969696', textDecorationLine: 'underline' },
  signOut: { marginTop: 'auto' },
});
