import { StyleSheet, View } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { alarmTypeNameKey, getStatusIcon, getStatusIconColor } from '../../ui/forms/rules/alarmKinds';
import { lookStyles, useColors } from '../../ui/look/colors';
import { useLook } from '../../ui/look/look';
import { Text } from '../../ui/look/Text';
import { DashedLine } from '../../ui/newui/DashedLine';
import { MultipleCheckedImage, MultipleUncheckedImage } from '../../ui/newui/selectionMarks';
import { CustomIcon } from '../../ui/shared/icons/icons';

export const UNREAD_COLOR = '#DA4E51';

/** Nothing for an unknown kind. */
export function KindIcon({ kind, size = 18 }: { kind: unknown; size?: number }) {
  const { t } = useI18nFormat();
  return (
    !!getStatusIcon(kind) && (
      <View accessibilityRole="image" accessibilityLabel={t(alarmTypeNameKey(String(kind)))}>
        <CustomIcon name={getStatusIcon(kind)} size={size} color={getStatusIconColor(kind)} />
      </View>
    )
  );
}

export function CodeBadge({ code }: { code: string | null | undefined }) {
  const { badge } = useStyles();
  return (
    !!code && (
      <Text kind="hint" color="accent" style={badge}>
        {code}
      </Text>
    )
  );
}

/** Under the title of a card. */
export const TitleGap = () => <View style={styles.gap}>{useLook() === 'new' && <DashedLine color={AppTheme.newLabelColor} />}</View>;

export const TimeLine = ({ children }: { children: string }) => (
  <Text kind="hint" style={styles.time}>
    {children}
  </Text>
);

/** Only the picture. `isFilled`: the classic box of a group shows a dash while not all are ticked. */
export function TickBox({ isOn, isFilled = isOn }: { isOn: boolean; isFilled?: boolean }) {
  const { accent } = useColors();
  if (useLook() === 'new') return isOn ? <MultipleCheckedImage style={styles.mark} /> : <MultipleUncheckedImage style={styles.mark} />;
  return (
    <View style={[styles.box, isFilled && { backgroundColor: accent, borderColor: accent }]}>
      {isOn ? <CustomIcon name="icon_app_check_16" size={12} color="#fff" /> : isFilled && <View style={styles.dash} />}
    </View>
  );
}

const useStyles = lookStyles((colors) => ({
  badge: { paddingHorizontal: 6, borderWidth: 1, borderRadius: 4, borderColor: colors.accent },
}));

const styles = StyleSheet.create({
  gap: { paddingTop: 10, paddingBottom: 2 },
  time: { marginTop: 6, textAlign: 'right' },
  mark: { margin: -19 },
  box: { width: 18, height: 18, borderRadius: 4, borderWidth: 1, borderColor: '#C4C4C4', alignItems: 'center', justifyContent: 'center' },
  dash: { width: 8, height: 2, backgroundColor: '#fff' },
});
