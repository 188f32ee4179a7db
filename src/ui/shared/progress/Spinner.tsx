import { memo } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { useI18nFormat } from '../../../i18n';
import { Turning } from './Turning';

/** Red, green, blue and alpha as fractions of 1. */
export type SpinnerColor = readonly [number, number, number, number];

export const SPINNER_WHITE: SpinnerColor = [1, 1, 1, 1];
export const SPINNER_GREY: SpinnerColor = [73 / 255, 80 / 255, 87 / 255, 1];

const colorText = (color: string | SpinnerColor) =>
  typeof color === 'string' ? color : `rgba(${color.slice(0, 3).map((part) => Math.round(part * 255))}, ${color[3] ?? 1})`;

const RADIUS = 19;
const LENGTH = 2 * Math.PI * RADIUS;

type Props = {
  size?: number;
  color?: string | SpinnerColor;
  style?: StyleProp<ViewStyle>;
  /** In a button, which tells by itself that it is busy. */
  'aria-hidden'?: boolean;
};

/** A turning arc. It turns by itself on the drawing side, so it keeps turning while the app is busy. */
export const Spinner = memo(function Spinner({ size = 30, color = SPINNER_GREY, style, ...rest }: Props) {
  const { t } = useI18nFormat();
  const stroke = colorText(color);
  return (
    <View
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel={t('base.loading')}
      style={[{ width: size, height: size }, style]}
      {...rest}
    >
      <Turning>
        <Svg width="100%" height="100%" viewBox="0 0 44 44">
          <Circle cx={22} cy={22} r={RADIUS} stroke={stroke} strokeOpacity={0.2} strokeWidth={4} fill="none" />
          <Circle
            cx={22}
            cy={22}
            r={RADIUS}
            stroke={stroke}
            strokeWidth={4}
            strokeLinecap="round"
            strokeDasharray={[LENGTH * 0.28, LENGTH * 0.72]}
            fill="none"
          />
        </Svg>
      </Turning>
    </View>
  );
});
