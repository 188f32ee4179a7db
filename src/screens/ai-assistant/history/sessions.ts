import dayjs from 'dayjs';
import type { ServiceSession } from '../../../core/cloud/assistant/aichatAPI';
import { textOf } from '../chat/records';

/** `date` is empty when the service gave none that can be read. */
export type SessionEntry = { id: string; title: string; date: string };

/** The service gives a date as text, or seconds since 1970. */
function dayOf(time: unknown) {
  const text = textOf(time);
  const day = dayjs(/^\d+(\.\d+)?$/.test(text) ? Number(text) * 1000 : text);
  return day.isValid() ? day.format('YYYY-MM-DD') : '';
}

export function entryOf(session: ServiceSession | null | undefined): SessionEntry | undefined {
  const id = textOf(session?.session_id);
  return id ? { id, title: textOf(session?.title), date: dayOf(session?.updated_at) } : undefined;
}

/** The newest day first; within a day the service's order stays. */
export const byDay = (entries: SessionEntry[]) => [...entries].sort((one, other) => other.date.localeCompare(one.date));

const MENU_HEIGHT = 120;

/** The menu opens below the finger, or above it where there is no room. */
export const menuTop = (fingerY: number, windowHeight: number) =>
  fingerY + 8 + MENU_HEIGHT > windowHeight ? fingerY + 8 - MENU_HEIGHT - 48 : fingerY + 8;
