import { useState } from 'react';
import { StyleSheet, Text, TouchableOpacity, useWindowDimensions, View } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { DocumentFrame } from '../../../platform/document';
import { AppTheme } from '../../../theme';
import { ConfirmModalBottom } from '../../../ui/newui/ConfirmModalBottom';
import { MultipleCheckedImage, MultipleUncheckedImage } from '../../../ui/newui/selectionMarks';
import { type StatementProps, useStatement } from './useStatement';

const darken = `(function () {
  var style = document.createElement('style');
  style.textContent = 'html,body{background:transparent!important;color:#AFB5BA!important}.content{color:#fff!important}a{color:#BB80FF!important}';
  document.documentElement.appendChild(style);
})();`;

/** The disclaimer of parameter settings in the new look. */
export function StatementModalNew({ visible, ...props }: StatementProps) {
  const { t } = useI18nFormat();
  const { height } = useWindowDimensions();
  const [isLoading, setLoading] = useState(false);
  const statement = useStatement(props);
  return (
    <ConfirmModalBottom
      visible={visible}
      header={t('Statement')}
      closable
      showCancel={false}
      confirmBtnDisabled={!statement.canConfirm}
      confirmLoading={statement.isBusy}
      loading={isLoading}
      loadingText={t('base.loadingText')}
      onConfirm={statement.confirm}
      onCancel={statement.cancel}
    >
      <View style={{ height: Math.min(500, height - 280) }}>
        <DocumentFrame uri={statement.uri} admits={statement.admits} script={darken} onLoading={setLoading} style={styles.page} />
        {props.showChecxBox &&
          statement.boxes.map(({ text, isTicked, toggle }) => (
            <TouchableOpacity key={text} accessibilityRole="checkbox" aria-checked={isTicked} onPress={toggle} style={styles.choice}>
              {isTicked ? <MultipleCheckedImage /> : <MultipleUncheckedImage />}
              <Text style={styles.text}>{t(text)}</Text>
            </TouchableOpacity>
          ))}
      </View>
    </ConfirmModalBottom>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: 'transparent' },
  choice: { minHeight: 40, flexDirection: 'row', alignItems: 'center', gap: 8 },
  text: { flex: 1, fontSize: 12, color: AppTheme.newLabelColor },
});
