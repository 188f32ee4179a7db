/*
 * Draws the choice of a relay logic and, once a logic is known, a table with one line for each
 * relay setting. A line shows which contacts are closed in its pattern and holds the number field
 * for that pattern's share. The picker and the fields get the same row props, so their edits go
 * through one `onChange` and are read back from one context. Without a logic the table is left
 * out, since no pattern could be drawn.
 */
import { StyleSheet, View } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { useColors } from '../../../ui/look/colors';
import { Text } from '../../../ui/look/Text';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { SelectCommand } from './ChoiceCommands';
import { messageAt } from './editCycle';
import { NumberField } from './InputCommand';
import { isContactClosed, relayLogic, relaySettings } from './relayTable';
import type { RowProps } from './SettingRow';

/**
 * Contacts count from 1, because the number is both printed in the heading, as K1 to K4, and
 * handed to `isContactClosed`.
 */
const CONTACTS = [1, 2, 3, 4];

/** The logic of the four contacts, and the share of the power that each of their patterns asks for. */
export function RCRPicker(row: RowProps) {
  const { t } = useI18nFormat();
  const colors = useColors();
  const { context } = row;
  // Read from the context on each render, so the icons follow the context that the page passes
  // down.
  const logic = relayLogic(context);
  return (
    <>
      <SelectCommand {...row} />
      {logic !== undefined && (
        <View style={styles.table}>
          <View style={styles.line}>
            {CONTACTS.map((contact) => (
              <Text key={contact} kind="hint" style={styles.head}>{`K${contact}`}</Text>
            ))}
            <Text kind="hint" style={styles.share}>
              {t('strategy.percentage')}
            </Text>
          </View>
          {relaySettings.map((setting, place) => {
            // Each line looks up its own message, as the row props carry none and several settings
            // share this one row.
            const message = messageAt(setting, context);
            return (
              <View key={setting.key} style={styles.line}>
                {CONTACTS.map((contact) => {
                  // `place` is the index in `relaySettings`, counted from 0, so reordering that
                  // list would pair the fields with other contact patterns.
                  const isClosed = isContactClosed(logic, place, contact);
                  return (
                    <View key={contact} style={styles.contact}>
                      <CustomIcon
                        name={isClosed ? 'icon_app_RCR-close_16' : 'icon_app_RCR-open_16'}
                        size={16}
                        color={isClosed ? colors.accent : '#969696'}
                      />
                    </View>
                  );
                })}
                <View style={styles.share}>
                  <NumberField {...row} setting={setting} message={message} width={80} />
                  {!!message && (
                    <Text kind="hint" color="danger">
                      {message}
                    </Text>
                  )}
                </View>
              </View>
            );
          })}
        </View>
      )}
    </>
  );
}

/**
 * Heading and lines both give 116 to the share column (108 and a margin of 8) and split the rest
 * evenly, which keeps the columns aligned: at a width of 316 each contact gets 50.
 */
const styles = StyleSheet.create({
  table: { gap: 8, paddingBottom: 16 },
  line: { flexDirection: 'row' },
  head: { flex: 1, textAlign: 'center' },
  contact: { flex: 1, height: 36, alignItems: 'center', justifyContent: 'center' },
  share: { width: 108, marginLeft: 8 },
});
