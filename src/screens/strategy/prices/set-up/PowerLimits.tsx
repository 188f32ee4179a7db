import { Loaded } from '../../../../ui/look/Loaded';
import { isLocked } from '../../../params/shared/cloudPage';
import { SettingItem } from '../../../params/shared/SettingItem';
import { RowCard } from '../rows';
import type { BasicSetting } from './useBasicSetting';

/** How much the inverter may feed into the grid and take from it. */
export const PowerLimits = ({ page: { limits, limitsSource }, inOneCard }: { page: BasicSetting; inOneCard: boolean }) => (
  <Loaded source={limitsSource}>
    {({ cards, context, messages }) => {
      const groups = cards.map(({ settings }) => settings);
      return (inOneCard ? [groups.flat()] : groups).map((rows) => (
        <RowCard key={`${rows[0]?.key} ${limits.resets}`}>
          {rows.map((row) => (
            <SettingItem
              key={row.key}
              required
              setting={row}
              context={context}
              message={messages[row.key]}
              disabled={isLocked(row, context)}
              onChange={limits.change}
            />
          ))}
        </RowCard>
      ));
    }}
  </Loaded>
);
