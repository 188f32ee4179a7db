/*
 * Draws a selectable card for one look of the app, with a mark, title, description and miniature
 * phone. The inner content is built once and then placed in one of two shells: a card with a
 * picture behind it on a dark page, or a gradient card on a light one. Selection is owned by the
 * parent, which passes isSelected and reacts to onPress.
 */
import { StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { Backdrop } from '../../assets/images/Backdrop';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { Card } from '../../ui/newui/Card';
import { SingleCheckedImage, SingleUncheckedImage } from '../../ui/newui/selectionMarks';
import { CardWithImageBg } from './CardWithImageBg';
import { LookPreview } from './LookPreview';
import type { LookOption } from './lookOptions';

interface Props {
  option: LookOption;
  /**
   * Drives both the mark that is drawn and the checked state given to assistive technology.
   */
  isSelected: boolean;
  /** The page that the card lies on is dark. */
  isDark: boolean;
  onPress: () => void;
}

/**
 * The caller's style comes after the badge's own, so it can override colours or add a position.
 */
export const ProBadge = ({ style }: { style?: ViewStyle }) => (
  <View style={[styles.badge, style]}>
    <Text style={styles.badgeText}>PRO</Text>
  </View>
);

/** One look to choose, with a small picture of it. */
export function LookCard({ option, isSelected, isDark, onPress }: Props) {
  const { t } = useI18nFormat();
  const color = isDark ? '#fff' : '#494949';
  const Mark = isSelected ? SingleCheckedImage : SingleUncheckedImage;
  // Shared by both shells below, so a change here shows on dark and light pages alike.
  const content = (
    <View style={styles.content}>
      <View style={styles.texts}>
        <View style={styles.heading}>
          <Mark style={styles.mark} field={isDark ? undefined : '#fff'} />
          <Text allowFontScaling={false} style={[styles.title, { color }]}>
            {t(option.title)}
          </Text>
        </View>
        <Text allowFontScaling={false} style={[styles.description, { color }]}>
          {t(option.description)}
        </Text>
      </View>
      <LookPreview isNewUI={option.isNewUI} width={66} />
    </View>
  );
  if (isDark) {
    // For the classic look this is false rather than an element, so the corner stays empty.
    const badge = option.isNewUI && <ProBadge />;
    const background = <Backdrop dark color={option.isNewUI ? AppTheme.newButtonColor : AppTheme.buttonColor} />;
    return (
      <CardWithImageBg background={background} corner={badge} role="radio" aria-checked={isSelected} onPress={onPress}>
        {content}
      </CardWithImageBg>
    );
  }
  return (
    <Card
      role="radio"
      isChecked={isSelected}
      style={styles.light}
      borderGradientColors={['#E4E5F4', '#F7F7FC']}
      backgroundGradientColors={['#FFFFFF', '#F4F5FB']}
      onPress={onPress}
    >
      {content}
    </Card>
  );
}

/**
 * The heading's margin of -16 cancels the content's padding of 16, so the 48 wide mark box starts
 * at the card's edge and the title at 48. The description keeps the padding and starts at 16.
 */
const styles = StyleSheet.create({
  content: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16 },
  texts: { flex: 1 },
  heading: { flexDirection: 'row', alignItems: 'center', marginLeft: -16 },
  mark: { width: 48, height: 48 },
  title: { flexShrink: 1, fontSize: 16, fontWeight: 'bold' },
  description: { fontSize: 13, lineHeight: 19 },
  badge: { paddingVertical: 4, paddingHorizontal: 12, borderBottomLeftRadius: 12, backgroundColor: AppTheme.newButtonColor },
  badgeText: { color: '#fff', fontSize: 11, fontWeight: 'bold' },
  light: { margin: 0 },
});
