/**
 * Names the message kinds and words their unread badges.
 */
export const [ALARM, SYSTEM, SERVICE] = [1, 2, 3];

/** The kinds of messages by their `messageType`. */
export const MessageValue: Record<number, { title: string } | undefined> = {
  [ALARM]: { title: 'notice.alarmMessage' },
  [SYSTEM]: { title: 'notice.systemMessage' },
  [SERVICE]: { title: 'notice.setviceMessage' },
};

/**
 * 99 stays "99", 100 becomes "99+"; zero, negative or missing gives no text, hence no badge.
 */
export const badgeText = (count: number | null | undefined) => (!count || count < 0 ? '' : count > 99 ? '99+' : String(count));
