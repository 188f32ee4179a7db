/*
 * Joins the reply, the facts drawn from the serial numbers and the settings of the view into one
 * device object, then hands it to the generic or the inverter builder. It holds no state, and
 * cards left without rows are dropped at the end.
 */
import type { RealTimeGroup } from '../../../core/cloud/deviceRecords';
import { type InfoCard, timeText } from '../shared/infoRows';
import { readReply } from '../shared/realTimeReply';
import { type CardView, factsOf } from './deviceFacts';
import { genericCards } from './genericCards';
import { inverterCards } from './inverterCards';

/** Which value of a real-time reply shows in which card. Both looks only draw what comes out. */
export function selectCards(
  sn: string,
  groups: readonly (RealTimeGroup | null)[],
  view: CardView,
  realSn = sn,
): { updated: string; cards: InfoCard[] } {
  const reply = readReply(groups);
  // Later spreads win: a fact replaces a reply member of the same name, and the view replaces
  // both.
  const device = { ...reply, ...factsOf(sn, realSn, reply), ...view };
  const time = timeText(reply.updateTime, view.datePattern, device.isGeneric ? undefined : reply.flag('updateTimeUTC'));
  const cards = device.isGeneric ? genericCards(device) : inverterCards(device);
  return {
    updated: `${view.t('overView.LastUpdated')}\u00a0${time}`,
    cards: cards.filter(({ rows }) => rows.length > 0),
  };
}
