/*
 * Draws a searchable list of options as radio rows, with room for a header and a footer that the
 * search leaves alone. The search text is the only state kept here: the caller owns the choice,
 * gets the tapped option through onPick and has to pass the new choice back in for the mark to
 * move. A single row can also be used outside the list.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { getColorWithOpacity } from '../../../theme/style';
import { Card } from '../../../ui/classic/Card';
import { RefreshView } from '../../../ui/classic/RefreshView';
import { ScanSearchInput } from '../../../ui/forms/classic/ScanSearchInput';
import { Empty } from '../../../ui/look/Empty';
import { useSafeBottomHeight } from '../../../ui/newui/useSafeBottomHeight';

export interface Option {
  /**
   * Serves as the React key too, so it must be unique within a list.
   */
  value: string | number;
  text: string;
  icon?: ReactNode;
}

interface RowProps {
  option: Pick<Option, 'text' | 'icon'>;
  /** Left out for a row that is no choice but leads to one. */
  isChosen?: boolean;
  /**
   * Gives the row a tinted background without reporting it as checked. It follows isChosen unless
   * it is given.
   */
  isMarked?: boolean;
  onPress: () => void;
}

/**
 * The absence of isChosen has a meaning of its own: the row is then announced as a button and its
 * text takes the accent colour, as for a chosen row. With false it is an unchecked radio button in
 * the normal colour, with true a checked one in the accent colour.
 */
export const OptionRow = ({ option, isChosen, isMarked = isChosen, onPress }: RowProps) => (
  <TouchableOpacity
    accessibilityRole={isChosen === undefined ? 'button' : 'radio'}
    aria-checked={isChosen}
    activeOpacity={0.85}
    onPress={onPress}
    style={[styles.row, isMarked && styles.marked]}
  >
    <Text style={[styles.text, isChosen !== false && styles.accent]}>{option.text}</Text>
    {option.icon}
  </TouchableOpacity>
);

interface Props {
  options: readonly Option[];
  /** Compared as text. */
  chosen: unknown;
  /** The text of a row that is marked although another may be chosen. */
  marked?: string;
  /**
   * Gets the very object from options, including any further fields the caller put in it.
   */
  onPick: (option: Option) => void;
  /** Between the search field and the list. */
  header?: ReactNode;
  /** Rows that no search hides. */
  footer?: ReactNode;
  isLoading?: boolean;
  /**
   * Pulling down to refresh is available only when this is given.
   */
  onRefresh?: () => void;
}

/** A list that is searched by its texts. */
export function OptionRows({ options, chosen, marked, onPick, header, footer, isLoading, onRefresh }: Props) {
  const { t } = useI18nFormat();
  const [search, setSearch] = useState('');
  const bottom = useSafeBottomHeight();
  // Upper and lower case make no difference, and a match may be anywhere in the text: "hv" finds
  // "Pylon_HV". Values are not searched. If nothing matches, the card stays only for the sake of a
  // footer; the message about no results needs a search text and no footer.
  const found = options.filter(({ text }) => text.toLowerCase().includes(search.toLowerCase()));
  return (
    <RefreshView style={styles.page} isLoading={isLoading} onRefresh={onRefresh} hasPullRefresh={!!onRefresh}>
      <Card containerStyle={styles.card} contentStyle={styles.search}>
        <ScanSearchInput value={search} onChangeText={setSearch} />
      </Card>
      {header}
      {(found.length > 0 || !!footer) && (
        <Card containerStyle={[styles.card, { marginBottom: bottom }]} contentStyle={styles.rows}>
          <View accessibilityRole="radiogroup">
            {found.map((option) => {
              // Both sides are turned into text because the choice may come from a register as a
              // number and the option may hold a string: 3 matches "3". The number 3 does not
              // match "03".
              const isChosen = String(option.value) === String(chosen);
              return (
                <OptionRow
                  key={option.value}
                  option={option}
                  isChosen={isChosen}
                  isMarked={isChosen || option.text === marked}
                  onPress={() => onPick(option)}
                />
              );
            })}
          </View>
          {footer}
        </Card>
      )}
      {found.length === 0 && !!search && !footer && <Empty text={t('No.Results.Found')} />}
    </RefreshView>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: AppTheme.bgColor },
  card: { marginHorizontal: 16, marginTop: 16 },
  search: { padding: 8 },
  rows: { padding: 0, overflow: 'hidden' },
  row: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 16,
    borderBottomWidth: 1,
    borderBottomColor: '#EFEFEF',
  },
  marked: { backgroundColor: getColorWithOpacity(AppTheme.buttonColor, 0.1) },
  text: { flexShrink: 1, fontSize: 14, color: '#111111' },
  accent: { color: AppTheme.buttonColor },
});
