/*
 * Looks up a warranty by serial number on a form that stays mounted, with the answers shown in
 * bottom sheets over it. Typing, scanning and searching all go through one useWarrantyCheck, and
 * its state decides which sheet is open. A found record opens the result sheet, whose closing
 * clears the record alone; a pending sync opens a plain message instead.
 */
import { ScrollView, StyleSheet, TouchableOpacity, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { WarrantyResult } from '../../../core/cloud/serviceApi';
import { useI18nFormat } from '../../../i18n';
import { withTheme } from '../../../navigation/pageTheme';
import { AppTheme } from '../../../theme';
import { CustomInput } from '../../../ui/forms/newui/CustomInput';
import { Button } from '../../../ui/look/Button';
import { Page } from '../../../ui/look/Page';
import { BottomModal } from '../../../ui/newui/BottomModal';
import { CloseGlyph } from '../../../ui/shared/icons/glyphs';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { WarrantyFooter, WarrantyInfoRows, WarrantyStatusBadge } from './result';
import { useWarrantyCheck } from './useWarrantyCheck';
import { WarrantyIntro } from './WarrantyIntro';

/**
 * Takes a record that is already known to exist, so nothing in here handles a missing one. The
 * status badge stands in the sheet's header and stays in view while the rows scroll.
 */
function WarrantyResultModal({ record, onClose }: { record: WarrantyResult; onClose: () => void }) {
  const { t } = useI18nFormat();
  const { height } = useWindowDimensions();
  const { bottom } = useSafeAreaInsets();
  const header = (
    <View style={styles.header}>
      <WarrantyStatusBadge record={record} />
      <TouchableOpacity accessibilityRole="button" accessibilityLabel={t('message.close')} hitSlop={12} onPress={onClose}>
        <CloseGlyph size={22} color="#fff" />
      </TouchableOpacity>
    </View>
  );
  // The list may take three quarters of the window less the bottom inset, with 34 used when the
  // inset is 0, and its limit never drops below 200. A window of 800 gives 600 - 34 = 566; one of
  // 300 gives 225 - 34 = 191, so 200 is used.
  return (
    <BottomModal visible onCancel={onClose} headerComponent={header}>
      <ScrollView
        nestedScrollEnabled
        bounces={false}
        showsVerticalScrollIndicator={false}
        style={[styles.wide, { maxHeight: Math.max(0.75 * height - (bottom || 34), 200) }]}
      >
        <WarrantyInfoRows record={record} />
        <WarrantyFooter style={styles.footer} />
      </ScrollView>
    </BottomModal>
  );
}

/** The result lies over the form, which keeps its serial number. */
function WarrantyNewUI() {
  const { t } = useI18nFormat();
  const { bottom } = useSafeAreaInsets();
  const check = useWarrantyCheck();
  // The icon is 28 wide and the slop adds 8 on each side, which asks for a touch area of 44.
  const scanButton = (
    <TouchableOpacity accessibilityRole="button" accessibilityLabel={t('base.scan')} hitSlop={8} onPress={check.scan}>
      <CustomIcon name="icon_app_scan" size={28} color={AppTheme.newLabelColor} />
    </TouchableOpacity>
  );
  // The result sheet is mounted only while there is a record, so it can be permanently visible and
  // its record prop is never undefined. The sync sheet stays mounted and is switched by its
  // visible flag. It turns off closing by the mask, which leaves the button in its footer as the
  // way out offered here.
  return (
    <>
      <Page hasFields contentStyle={[styles.page, { paddingBottom: bottom + 24 }]}>
        <WarrantyIntro title={t('service.warrantyCheck')} size={140} />
        <CustomInput
          allowClear
          value={check.sn}
          onChange={check.onSnChange}
          onSubmitEditing={check.onCheck}
          placeholder="enter.sn"
          autoCapitalize="characters"
          returnKeyType="search"
          suffix={scanButton}
          error={check.snError && t(check.snError)}
        />
        <Button title={t('search')} disabled={!check.canCheck} loading={check.loading} onPress={check.onCheck} style={styles.button} />
      </Page>
      {check.resultData && <WarrantyResultModal record={check.resultData} onClose={check.closeResult} />}
      <BottomModal
        visible={check.syncModalVisible}
        maskClosable={false}
        onCancel={check.closeSync}
        content={t('service.warranty.syncPending')}
        footerComponent={
          <Button kind="secondary" title={t('message.close')} onPress={check.closeSync} style={[styles.wide, styles.footer]} />
        }
      />
    </>
  );
}

/**
 * The page is exported through withTheme, so the route gets the wrapped component and not the bare
 * function.
 */
export default withTheme(WarrantyNewUI);

const styles = StyleSheet.create({
  page: { paddingHorizontal: 20 },
  button: { marginTop: 24 },
  header: { width: '100%', flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginBottom: 12 },
  wide: { width: '100%' },
  footer: { marginTop: 20 },
});
