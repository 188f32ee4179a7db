/*
 * Builds the box of a touched chart point as one string of markup with inline styles. The first
 * entry supplies the head, then every entry adds a row with dot, name, value and unit, and `boxed`
 * wraps the result in the chosen skin. `dataIndex` picks from `heads` and `seriesIndex` from
 * `units`, so both lists must keep the order of the chart's own data. Texts from data pass through
 * `escapeHtml` or `formatSocSeriesHtml`, and colours through `colour`, before they enter the
 * markup.
 */
import { numberFormatter } from '../../../base/numbers';
import { isRecord } from '../../../base/values';
import { escapeHtml, formatSocSeriesHtml } from '../socNames';
import type { TooltipFormatter, TooltipHead } from './formatter';

/** What the chart library tells of one series at the touched category. */
export type TooltipEntry = {
  seriesIndex?: number;
  dataIndex?: number;
  seriesName?: string;
  /** The label of the category. */
  name?: string;
  /**
   * A bare value, or a list such as `[x, value]` whose last item is shown.
   */
  value?: unknown;
  color?: unknown;
  /** The point as the app gave it: a record, or a bare number. */
  data?: unknown;
};

/** `amount` stands in place of the value, and with `marker` a piece of line in place of the dot. */
type Point = TooltipHead & { suffix?: string; amount?: string; marker?: 'solid' | 'dashed' };

/**
 * Both skins need the same keys, since the markup reads them by name whichever look is chosen; an
 * empty text adds nothing. The styles end without a semicolon, so whatever is appended has to
 * bring its own.
 */
const SKINS = {
  new: {
    box: 'padding:1px;border-radius:8px;background:linear-gradient(#565d69,#202227);font-size:12px',
    body: 'padding:12px;border-radius:8px;background:linear-gradient(#353A41,#202227)',
    head: 'color:#AFB5BA',
    band: 'padding-bottom:6px;border-bottom:1px solid #16171B',
    square: 'border-radius:3px;margin-right:5px',
    row: 'color:#7F8489',
    value: 'color:#fff;font-weight:bold',
    colon: ':&nbsp; ',
    gap: '&nbsp;',
    chip: 'display:inline-block;margin:4px 0 0 14px;padding:2px 8px;border-radius:20px;background:#5A5D61;color:#fff',
  },
  classic: {
    box: 'font-size:12px;color:#646464',
    body: 'padding:0 10px',
    head: 'padding-bottom:6px;border-bottom:1px solid #EFEFEF',
    band: '',
    square: 'border-radius:2px;margin-right:5px',
    row: '',
    value: 'color:#111;margin-left:5px',
    colon: '',
    gap: '',
    chip: 'margin-left:24px',
  },
};

/**
 * The result lands inside a style attribute, so a text with a quote, colon or semicolon is
 * refused. "rgba(1, 2, 3, 0.5)" passes; a gradient object or a missing colour becomes white.
 */
const colour = (value: unknown) => (typeof value === 'string' && /^[#\w\s(),.%-]+$/.test(value) ? value : '#ffffff');

/** The value box of a chart. All that comes from data enters it as text. */
export function tooltipHtml(
  entries: TooltipEntry[],
  { look, legendProps, nameLength, heads, isHeadOnly, units, noValue = '', maxHeight }: TooltipFormatter,
) {
  // Must come before the first entry is taken apart below, which would throw on an empty list.
  if (!entries.length) return '';
  const skin = SKINS[look];
  const [{ data: touched, dataIndex = 0, name }] = entries;
  // A head given for this category wins, then the touched point's own record, and last the bare
  // category label.
  const head = heads?.[dataIndex] ?? (isRecord<Point>(touched) ? touched : { name });
  const square = `<span style="display:inline-block;width:10px;height:10px;${skin.square};background:${colour(head.toUColor)}"></span>`;
  // The smaller limit wins: with `maxHeight` 300 in a window 200 high, the box stops at 180 and
  // scrolls.
  const scrolling = typeof maxHeight === 'number' ? `;box-sizing:border-box;max-height:min(${maxHeight}px,90vh);overflow-y:auto` : '';
  const boxed = (content: string) => `<div style="${skin.box}"><div style="${skin.body}${scrolling}">${content}</div></div>`;
  if (isHeadOnly) {
    const title = head.name ? `<div style="margin-bottom:6px;${skin.head}">${escapeHtml(head.name)}</div>` : '';
    // The empty text stands for no box at all, even where the head has a name.
    return head.toUText ? boxed(`${title}${square}<span style="${skin.value}">${escapeHtml(head.toUText)}</span>`) : '';
  }
  const band = head.toUText ? `<div style="margin-top:6px;${skin.band}">${square}${escapeHtml(head.toUText)}</div>` : '';

  const rows = entries.map(({ seriesIndex = 0, seriesName = '', value, color, data }) => {
    // "Battery,kW,Charging,Discharging" yields the label, its unit and the texts for a value above
    // and below zero. Parts that are absent stay undefined.
    const [label, ownUnit, positive, negative] = seriesName.split(',');
    const shown = Array.isArray(value) ? value.at(-1) : value;
    const text = formatSocSeriesHtml(label, { newLook: look === 'new', legendProps, maxLength: nameLength });
    const point = isRecord<Point>(data) ? data : {};
    // The point's own `amount` comes first, even before a real value. Only null and undefined give
    // `noValue`; a zero is formatted like other numbers.
    const amount = point.amount ?? (shown === null || shown === undefined ? noValue : numberFormatter({ value: shown }));
    // An empty text in `units` counts as given and hides the unit in the series name; only a
    // missing entry falls back to it.
    const unit = escapeHtml(units?.[seriesIndex] ?? ownUnit);
    // With the name above, -2 picks "Discharging". Zero, and a text that is no number such as
    // "--", pick nothing, so the row gets no chip.
    const sign = Number(shown) > 0 ? positive : Number(shown) < 0 ? negative : '';
    const shape = point.marker
      ? `width:12px;vertical-align:middle;border-top:1px ${point.marker === 'dashed' ? 'dashed' : 'solid'} ${colour(color)}`
      : `width:8px;height:8px;border-radius:4px;background:${colour(color)}`;
    const dot = `<span style="display:inline-block;margin-right:6px;${shape}"></span>`;
    const suffix = escapeHtml(point.suffix);
    const line = `<div style="max-width:230px;margin-top:6px;white-space:normal;overflow-wrap:anywhere;${skin.row}">${dot}${text}${skin.colon}<span style="white-space:nowrap;${skin.value}">${escapeHtml(amount)}${skin.gap}${unit}${suffix}</span></div>`;
    return line + (sign?.trim() ? `<div style="${skin.chip}">${escapeHtml(sign.trim())}</div>` : '');
  });
  return boxed(`<div style="${skin.head}">${escapeHtml(head.name)}${band}</div>${rows.join('')}`);
}
