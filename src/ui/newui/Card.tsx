import { LinearGradient } from 'expo-linear-gradient';
import { Children, type ComponentType, type PropsWithChildren, type ReactNode } from 'react';
import { Image, type ImageSourcePropType, Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { myStyleSheet } from '../../theme/style';
import { useCardActions } from '../shared/lists/cardActions';
import { CardFrame, type CardFrameProps } from './CardFrame';
import { type ColorList, type Colors, type Direction, DOWN, gradientColors } from './gradient';
import { Popover } from './Popover';

/** True when there is a text to read or an element to draw; an element counts whatever it draws. */
const hasVisibleChild = (children: ReactNode) =>
  Children.toArray(children).some((child) => (typeof child === 'string' || typeof child === 'number' ? `${child}`.trim() !== '' : true));

/** Makes a component draw nothing at all while it has nothing to hold. */
export function withChildrenGuard<Props extends object>(Component: ComponentType<PropsWithChildren<Props>>) {
  return function Guarded({ children, ...props }: PropsWithChildren<Props>) {
    return hasVisibleChild(children) ? <Component {...(props as Props)}>{children}</Component> : null;
  };
}

export type CardProps = CardFrameProps & {
  headerTitle?: ReactNode;
  /** Help text behind an icon after the title. */
  headerTips?: string;
  headerIcon?: ReactNode;
  headerBackgroundGradientColors?: ColorList;
  headerBackgroundGradientStartAndEnd?: Partial<Direction>;
  cornerImgUrl?: ImageSourcePropType;
  onPress?: () => void;
  /** Of a card that is one of several choices. */
  role?: 'radio';
  isChecked?: boolean;
  /** The plain look: a flat body in a one-colour border. It takes no presses and shows no corner picture. */
  noGradientBorder?: boolean;
  borderColor?: string;
  noBorder?: boolean;
  plainBorderStyle?: StyleProp<ViewStyle>;
};

const PLAIN_BODY = 'rgba(255, 255, 255, 0.07)';

function CardBody({ style, onPress, role, isChecked, cornerImgUrl, ...card }: CardProps) {
  const actions = useCardActions();
  if (card.noGradientBorder) return <PlainCard style={style} {...card} />;
  const content = (
    <>
      <CardFrame {...card} style={styles.frame} header={<Header {...card} />} />
      {cornerImgUrl && <Image source={cornerImgUrl} style={styles.corner} />}
    </>
  );
  const outer = [scaled.outer, style];
  return onPress ? (
    // A link, because a button may not hold buttons.
    <Pressable accessibilityRole={role ?? 'link'} aria-checked={isChecked} onPress={onPress} {...actions} style={outer}>
      {content}
    </Pressable>
  ) : (
    <View style={outer}>{content}</View>
  );
}

function PlainCard({ style, contentStyle, children, ...card }: CardProps) {
  const { radius = 24, backgroundColor = PLAIN_BODY, borderColor = '#3F4144', noBorder, plainBorderStyle } = card;
  return (
    <View style={[scaled.outer, style]}>
      <View style={[styles.plain, { borderRadius: radius, borderColor, backgroundColor }, plainBorderStyle, noBorder && styles.borderless]}>
        <Header {...card} />
        <View style={[styles.clipped, { borderRadius: radius }, contentStyle]}>{children}</View>
      </View>
    </View>
  );
}

function Header({
  headerTitle,
  headerTips,
  headerIcon,
  headerBackgroundGradientColors,
  headerBackgroundGradientStartAndEnd,
  radius = 24,
}: CardProps) {
  if (!headerTitle) return null;
  const solid: Colors = ['#2B2D33', '#2B2D33'];
  return (
    <LinearGradient
      colors={gradientColors(headerBackgroundGradientColors, solid)}
      start={headerBackgroundGradientStartAndEnd?.start ?? DOWN.start}
      end={headerBackgroundGradientStartAndEnd?.end ?? DOWN.end}
      style={[styles.header, scaled.header, { borderTopLeftRadius: radius - 1, borderTopRightRadius: radius - 1 }]}
    >
      {typeof headerTitle === 'string' ? (
        <View style={[styles.title, scaled.title]}>
          <Text accessibilityRole="header" style={[styles.titleText, scaled.titleText]}>
            {headerTitle}
          </Text>
          {!!headerTips && <Popover content={headerTips} color="#7F8489" iconSize={18} />}
        </View>
      ) : (
        headerTitle
      )}
      {headerIcon}
    </LinearGradient>
  );
}

/** The card of the dark screens. It draws nothing while it has nothing visible to hold. */
export const Card = withChildrenGuard<CardProps>(CardBody);

const scaled = myStyleSheet.create({
  outer: { margin: 16 },
  header: { height: 66, paddingLeft: 20, margin: 1 },
  title: { columnGap: 4 },
  titleText: { fontSize: 16 },
});

const styles = StyleSheet.create({
  frame: { flexGrow: 1 },
  corner: { position: 'absolute', top: 0, right: 0 },
  plain: { borderWidth: 1, margin: 1 },
  borderless: { borderWidth: 0 },
  clipped: { overflow: 'hidden' },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { flexShrink: 1, flexDirection: 'row', alignItems: 'center' },
  titleText: { flexShrink: 1, color: '#fff', fontWeight: 'bold' },
});
