/*
 * Loads the present readings of a pack's cells and lays them out as a table of number, voltage and
 * temperature, with the time of the reading below it. `Page` takes the answer and passes the
 * loaded value to the function inside it. The heading and the cells go through the same `Line`,
 * which keeps their columns in step.
 */
import { View } from 'react-native';
import { listOf } from '../../../base/lists';
import { numberFormatter } from '../../../base/numbers';
import { BatteryCabinetApi, type Pack } from '../../../core/cloud/batteryCabinetApi';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { useI18nFormat } from '../../../i18n';
import { lookStyles } from '../../../ui/look/colors';
import { Page } from '../../../ui/look/Page';
import { Text } from '../../../ui/look/Text';
import { LastUpdate } from '../LastUpdate';
import { RowsCard } from '../RowsCard';

export function CellTable({ pack }: { pack: Pack }) {
  const { t } = useI18nFormat();
  const cells = useAnswer(pack, { load: () => BatteryCabinetApi.packRealTimeInfo(pack) });
  return (
    <Page source={cells}>
      {({ items, lastUpdateTime }) => (
        <>
          <RowsCard>
            <Line isHead texts={[t('no.'), t('directConnection.params.voltage'), t('Temperature')]} />
            {listOf(items).map(({ no, voltage, temperature }, place) => (
              <Line key={no ?? `at ${place}`} texts={[no, voltage, temperature].map((value) => numberFormatter({ value }))} />
            ))}
          </RowsCard>
          <LastUpdate time={lastUpdateTime} />
        </>
      )}
    </Page>
  );
}

/**
 * The texts are taken by position, so callers must keep to the order number, voltage, temperature.
 */
function Line({ texts: [no, voltage, temperature], isHead }: { texts: string[]; isHead?: boolean }) {
  const styles = useStyles();
  // The first column sets its own `style` after the spread, which replaces this one, and therefore
  // names `styles.cell` again.
  const cell = { kind: isHead ? 'label' : 'body', style: styles.cell } as const;
  return (
    <View style={[styles.row, !isHead && styles.line]}>
      <Text {...cell} style={[styles.cell, styles.narrow]}>
        {no}
      </Text>
      <Text {...cell}>{voltage}</Text>
      <Text {...cell}>{temperature}</Text>
    </View>
  );
}

/**
 * The columns share the width as 1.5 to 2 to 2: a row 330 wide splits into 90, 120 and 120.
 * `narrow` must come after `cell` in a style list to win.
 */
const useStyles = lookStyles((colors) => ({
  row: { flexDirection: 'row', paddingVertical: 11 },
  line: { borderTopWidth: 1, borderColor: colors.line },
  narrow: { flex: 1.5 },
  cell: { flex: 2, textAlign: 'center', fontVariant: ['tabular-nums'] },
}));
