/*
 * Lays out the disclaimer as a panel that slides up, with a document, optional tick boxes and a
 * confirm button. All state except the visibility comes from `useStatement`: which document to
 * load, which boxes are ticked, and whether confirming is possible or under way. The parent owns
 * `visible`, so the panel closes only when the parent changes it.
 */
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { DocumentFrame } from '../../../platform/document';
import { AppTheme } from '../../../theme';
import { TButton } from '../../../ui/classic/TButton';
import { useSafeBottomHeight } from '../../../ui/newui/useSafeBottomHeight';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { ModalWindow } from '../../../ui/shared/overlays/ModalWindow';
import { type StatementProps, useStatement } from './useStatement';

/** The disclaimer of parameter settings over the page that it is about. */
export function StatementModal({ visible, ...props }: StatementProps) {
  const { t } = useI18nFormat();
  // Goes under the button as padding of the panel, so the white background still reaches the lower
  // edge of the window.
  const bottom = useSafeBottomHeight();
  // Gets every prop but `visible`, so the hook is not told whether the panel is open.
  const statement = useStatement(props);
  // The system's close request and the cancel text share one handler, so both ways out act alike.
  // The boxes are keyed by their text, which therefore has to differ from box to box.
  return (
    <ModalWindow visible={visible} animationType="slide" onRequestClose={statement.cancel}>
      <View style={[styles.panel, { paddingBottom: bottom }]}>
        <View style={styles.header}>
          <Text accessibilityRole="button" onPress={statement.cancel} style={styles.cancel}>
            {t('cancel')}
          </Text>
          <Text accessibilityRole="header" style={styles.title}>
            {t('Statement')}
          </Text>
        </View>
        <View style={styles.page}>
          <DocumentFrame showsLoading uri={statement.uri} admits={statement.admits} />
        </View>
        {props.showChecxBox &&
          statement.boxes.map(({ text, isTicked, toggle }) => (
            <TouchableOpacity key={text} accessibilityRole="checkbox" aria-checked={isTicked} onPress={toggle} style={styles.choice}>
              <CustomIcon
                name={isTicked ? 'icon_app_rect-checked_18' : 'icon_app_rect-uncheck_18'}
                size={18}
                color={isTicked ? AppTheme.buttonColor : '#969696'}
              />
              <Text style={styles.text}>{t(text)}</Text>
            </TouchableOpacity>
          ))}
        <TButton
          title={t('confirm')}
          disabled={!statement.canConfirm}
          loading={statement.isBusy}
          onPress={statement.confirm}
          containerStyle={styles.button}
        />
      </View>
    </ModalWindow>
  );
}

/**
 * The top margin of 260 leaves the page behind in view. The document takes what the fixed parts
 * leave: in a window 800 high the panel has 540, and 480 remain below the header for the document,
 * boxes, button and bottom padding. Each box takes at least 44 of that, so showing them shortens
 * the document and does not push the button out.
 */
const styles = StyleSheet.create({
  panel: { flex: 1, marginTop: 260, borderTopLeftRadius: 8, borderTopRightRadius: 8, backgroundColor: '#fff', boxShadow: '0 0 24px #0003' },
  header: {
    height: 60,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    borderBottomWidth: 1,
    borderBottomColor: '#EFEFEF',
  },
  title: { flex: 1, fontSize: 18, fontWeight: 'bold', textAlign: 'center', color: '#111111' },
  cancel: { paddingVertical: 12, fontSize: 14, color: AppTheme.fontSecondary },
  page: { flex: 1, margin: 16 },
  choice: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 8, marginHorizontal: 20 },
  text: { flex: 1, fontSize: 14, color: AppTheme.buttonColor },
  button: { marginHorizontal: 16, marginTop: 8 },
});
