import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { FlatList, Keyboard, StyleSheet } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { returnBelow } from '../../../core/hooks/returnValue';
import { registerText } from '../../../device/identity/communicationModule';
import { settingMap } from '../../../device/settings/catalogue';
import { connectedDevice } from '../../../device/settings/local/connectedDevice';
import { optionsOf } from '../../../device/settings/setting';
import { useI18nFormat } from '../../../i18n';
import { ScanSearchInput } from '../../../ui/forms/classic/ScanSearchInput';
import { Button } from '../../../ui/look/Button';
import { Card } from '../../../ui/look/Card';
import { Empty } from '../../../ui/look/Empty';
import { PageFrame } from '../../../ui/look/PageFrame';
import { Text } from '../../../ui/look/Text';
import { DirectSendModal } from '../../../ui/send/DirectSendModal';
import { ChevronRightGlyph } from '../../../ui/shared/icons/glyphs';
import { CustomApnDialog } from './CustomApnDialog';
import { type Option, OptionRow } from './OptionRows';

type Row = { name?: string; allName?: string; text?: string; value?: string | number };
type Params = {
  title?: string;
  settingCode?: string;
  /** Without any, those of the setting. */
  optionList?: readonly Row[];
  /** Where a row, and `defaultValue`, hold their value. */
  valueKey?: 'name' | 'value';
  defaultValue?: Row;
  /** "preparae16Cmd": the page writes the choice itself; otherwise it hands it to the page below. */
  handleType?: string;
  /** Called after each write, for the page below to read the setting again. */
  pageCallBack?: () => void;
  sn?: string;
};

declare module '../../../base/routes' {
  interface RouteParams {
    'directConnection/apnSetting': Params;
  }
}

const ROW_HEIGHT = 48;
const LAID_OUT_AFTER = 100;

function optionsFrom({ optionList = [], settingCode = '', valueKey = 'value' }: Params): Option[] {
  const setting = settingMap[settingCode];
  const rows: readonly Row[] = optionList.length > 0 || !setting ? optionList : optionsOf(setting, connectedDevice());
  return rows.map((row) => ({
    value: (valueKey === 'name' && row.allName) || (row[valueKey] ?? ''),
    text: row.allName ?? row.name ?? row.text ?? '',
  }));
}

/** The access point of a mobile module: one of the known carriers, or a name that is typed. */
export default function ApnList({ navigation, route }: ScreenProps<'directConnection/apnSetting'>) {
  const params = route.params ?? {};
  const { title = '', settingCode = '', valueKey = 'value', defaultValue, handleType, pageCallBack, sn } = params;
  const { t } = useI18nFormat();
  const [chosen, setChosen] = useState(registerText(defaultValue?.[valueKey]));
  const [search, setSearch] = useState('');
  const [typing, setTyping] = useState<string>();
  const [isSending, setSending] = useState(false);
  useLayoutEffect(() => navigation.setOptions({ title: t(title) }), [navigation, t, title]);

  const writes = handleType === 'preparae16Cmd';
  const options = optionsFrom(params);
  const isChosen = ({ value }: Option) => String(value) === chosen;
  const found = options.filter(({ text }) => text.toLowerCase().includes(search.toLowerCase()));
  const custom = options.some(isChosen) ? '' : chosen;
  const list = useRef<FlatList<Option>>(null);
  const [opensAt] = useState(options.findIndex(isChosen));
  useEffect(() => {
    // A search may have shortened the list.
    if (opensAt < 0 || search) return;
    const timer = setTimeout(() => list.current?.scrollToIndex({ index: opensAt, viewPosition: 0.5, animated: false }), LAID_OUT_AFTER);
    return () => clearTimeout(timer);
  }, [opensAt, search]);

  const pick = ({ value, text }: Option) => {
    setChosen(String(value));
    if (!writes) returnBelow<'directConnection/paramSetting/pageList'>({ [settingCode]: { value, valueName: text } });
  };
  const closeDialog = () => {
    Keyboard.dismiss();
    setTyping(undefined);
  };
  const customEnd = (
    <>
      <Text kind="label" numberOfLines={1} style={styles.custom}>
        {custom}
      </Text>
      <ChevronRightGlyph size={16} color="#969696" />
    </>
  );

  return (
    <PageFrame
      header={
        <Card contentStyle={styles.search}>
          <ScanSearchInput value={search} onChangeText={setSearch} />
        </Card>
      }
      footer={found.length > 0 && <Button title={t('base.affirm')} disabled={!writes || !chosen} onPress={() => setSending(true)} />}
    >
      {found.length === 0 ? (
        <Empty text={t('No.Results.Found')} buttonText={t('captureRods.manuallyAdd')} onPress={() => setTyping('')} />
      ) : (
        <>
          <Card style={styles.shrinks} contentStyle={[styles.rows, styles.shrinks]}>
            <FlatList
              ref={list}
              getItemLayout={(_, index) => ({ index, length: ROW_HEIGHT, offset: index * ROW_HEIGHT })}
              accessibilityRole="radiogroup"
              keyboardShouldPersistTaps="handled"
              data={found}
              extraData={chosen}
              initialNumToRender={options.length}
              keyExtractor={({ value }) => String(value)}
              renderItem={({ item }) => <OptionRow option={item} isChosen={isChosen(item)} onPress={() => pick(item)} />}
            />
          </Card>
          <Card contentStyle={styles.rows}>
            <OptionRow option={{ text: t('Common.Other'), icon: customEnd }} isMarked={!!custom} onPress={() => setTyping(custom)} />
          </Card>
        </>
      )}
      <CustomApnDialog
        startsWith={typing}
        onCancel={closeDialog}
        onConfirm={(name) => {
          closeDialog();
          // Without a match the page has no button for a second try.
          setSearch('');
          pick({ value: name, text: name });
          setSending(writes);
        }}
      />
      <DirectSendModal
        visible={isSending}
        settingList={[{ settingCode, title, value: chosen, valueName: '' }]}
        sn={sn}
        close={({ failedKeyList }) => {
          setSending(false);
          pageCallBack?.();
          if (failedKeyList.length === 0) navigation.goBack();
        }}
      />
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  search: { padding: 8 },
  rows: { padding: 0, overflow: 'hidden' },
  shrinks: { flexShrink: 1 },
  custom: { flex: 1, marginLeft: 16, marginRight: 4, textAlign: 'right' },
});
