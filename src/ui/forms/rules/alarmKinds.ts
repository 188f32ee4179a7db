/**
 * Maps an alarm kind to its text key, icon and colour through one lookup; an unknown kind gets an
 * empty icon and colour.
 */
const ALARM_KINDS: Record<string, { name: string; icon: string; color: string } | undefined> = {
  ERROR: { name: 'warn.alarmTypeError', icon: 'icon_app_alarmtype_error_20', color: '#DA4E51' },
  WARNING: { name: 'warn.alarmTypeWarning', icon: 'icon_app_alarmtype_warning_20', color: '#DA914E' },
  INFO: { name: 'warn.alarmTypeInfo', icon: 'icon_app_alarmtype_info_20', color: '#676CC4' },
};

/**
 * Checks own keys only, so a kind such as "constructor" does not find an inherited member.
 */
const kindOf = (kind: unknown) => (Object.hasOwn(ALARM_KINDS, String(kind)) ? ALARM_KINDS[String(kind)] : undefined);

/** Text key of an alarm kind; any other kind stands for itself. */
export const alarmTypeNameKey = (kind: string) => kindOf(kind)?.name ?? kind;

export const getStatusIcon = (kind: unknown) => kindOf(kind)?.icon ?? '';

export const getStatusIconColor = (kind: unknown) => kindOf(kind)?.color ?? '';
