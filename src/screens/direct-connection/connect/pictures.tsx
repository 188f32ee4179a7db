/*
 * Draws the pictures of the connection pages as vector shapes coloured from the theme. Both link
 * pictures share one disc component, which handles the off state, and the Bluetooth and Wi-Fi
 * signs are defined once and reused at several scales. Each drawing works in the fixed units of
 * its viewBox, so a size changes the scale and not the coordinates. All are hidden from screen
 * readers, so the text beside them has to carry the meaning.
 */
import Svg, { Circle, G, Line, Path, Rect } from 'react-native-svg';
import { AppTheme } from '../../../theme';
import { getColorWithOpacity } from '../../../theme/style';

/**
 * Read once when the module loads, like the tint derived from it, so the pictures keep the theme
 * that is in force at that moment.
 */
const { buttonColor } = AppTheme;
/**
 * The button colour at 12 percent opacity serves as a background that fits whichever theme is set.
 */
const soft = getColorWithOpacity(buttonColor, 0.12);
const GREY = '#B4B8BF';
const BODY = '#F3F4F6';

/**
 * For the small icons set in a line of text or a row; one size is used for both width and height.
 */
interface GlyphProps {
  size?: number;
  color?: string;
}

/**
 * One continuous line in a box of 24 units: a diagonal down to the right, the spine at x = 12 from
 * 21 up to 3, and a diagonal back down to the left. It is meant to be stroked; filling it would
 * close the shape.
 */
const BLUETOOTH = 'M6.5 7.5 L17 16.5 L12 21 V3 L17 7.5 L6.5 16.5';

/**
 * The default white suits a coloured background such as a header. On a light card the caller has
 * to pass a colour, as the entry page does.
 */
export const BluetoothGlyph = ({ size = 24, color = '#fff' }: GlyphProps) => (
  <Svg width={size} height={size} viewBox="0 0 24 24" fill="none" aria-hidden>
    <Path d={BLUETOOTH} stroke={color} strokeWidth={1.8} strokeLinecap="round" strokeLinejoin="round" />
  </Svg>
);

/** A disc with the sign of a radio link; crossed out while the link is off. */
function LinkPicture({ isOn, size, children }: { isOn: boolean; size: number; children: React.ReactNode }) {
  // Later shapes cover earlier ones, so the red line comes last to cross the sign. Children have
  // to draw in the same 160 units, with the centre at 80, 80.
  return (
    <Svg width={size} height={size} viewBox="0 0 160 160" fill="none" aria-hidden>
      <Circle cx={80} cy={80} r={72} fill={isOn ? soft : BODY} />
      <Circle cx={80} cy={80} r={46} fill="#fff" />
      {children}
      {!isOn && <Line x1={48} y1={112} x2={112} y2={48} stroke="#DA4E51" strokeWidth={6} strokeLinecap="round" />}
    </Svg>
  );
}

/**
 * The sign's 24 units times 2.5 make 60, and the shift of 50 places it from 50 to 110, centred on
 * 80. The line width scales too: 1.8 becomes 4.5.
 */
export const BluetoothPicture = ({ isOn = true, size = 160 }: { isOn?: boolean; size?: number }) => (
  <LinkPicture isOn={isOn} size={size}>
    <G transform="translate(50 50) scale(2.5)">
      <Path d={BLUETOOTH} stroke={isOn ? buttonColor : GREY} strokeWidth={1.8} strokeLinecap="round" strokeLinejoin="round" />
    </G>
  </LinkPicture>
);

/**
 * Three arcs centred on x = 80, without a stroke of their own. The surrounding group has to set
 * stroke and width, or nothing is visible, as the fill is none. The module picture reuses them at
 * a scale of 0.42, where a width of 7 comes out at about 2.9.
 */
const waves = (
  <>
    <Path d="M50 74 A43 43 0 0 1 110 74" />
    <Path d="M60 86 A28 28 0 0 1 100 86" />
    <Path d="M70 97 A14 14 0 0 1 90 97" />
  </>
);

/**
 * Off is the default here, whereas the Bluetooth picture defaults to on, so a caller that leaves
 * out isOn gets the crossed-out sign.
 */
export const WifiPicture = ({ isOn = false, size = 160 }: { isOn?: boolean; size?: number }) => (
  <LinkPicture isOn={isOn} size={size}>
    <G stroke={isOn ? buttonColor : GREY} strokeWidth={6} strokeLinecap="round">
      {waves}
    </G>
    <Circle cx={80} cy={107} r={5} fill={isOn ? buttonColor : GREY} />
  </LinkPicture>
);

/**
 * Left edges of the barcode's bars, counted from x = 126. Indexes 1, 4 and 7 are drawn 3 wide and
 * the others 2, so the last bar ends at 126 + 36 + 2 = 164, within the label that reaches to 182.
 * The offsets are also the React keys and must differ.
 */
const BARS = [0, 4, 7, 12, 15, 20, 23, 27, 33, 36];

/** The communication stick as it is plugged into an inverter, with the label that tells how to reach it. */
export const StickPicture = ({ hasBarcode }: { hasBarcode: boolean }) => (
  <Svg width={246} height={140} viewBox="0 0 246 140" fill="none" aria-hidden>
    <Rect width={246} height={140} rx={8} fill={soft} />
    <Rect x={36} y={50} width={30} height={40} rx={4} fill={GREY} />
    <Rect x={62} y={34} width={138} height={72} rx={12} fill="#fff" stroke={GREY} strokeWidth={2} />
    <Circle cx={84} cy={54} r={4} fill="#61AC62" />
    <Circle cx={84} cy={70} r={4} fill={buttonColor} />
    <Circle cx={84} cy={86} r={4} fill={GREY} />
    {hasBarcode ? (
      <G>
        <Rect x={112} y={46} width={70} height={48} rx={4} fill={BODY} />
        {BARS.map((x, index) => (
          <Rect key={x} x={126 + x} y={54} width={index % 3 === 1 ? 3 : 2} height={24} fill="#323232" />
        ))}
        <Rect x={126} y={83} width={42} height={4} rx={2} fill={GREY} />
      </G>
    ) : (
      <G stroke={GREY} strokeWidth={4} strokeLinecap="round">
        <Line x1={116} y1={62} x2={176} y2={62} />
        <Line x1={116} y1={78} x2={156} y2={78} />
      </G>
    )}
  </Svg>
);

/** An inverter with its communication module below. */
export const ModulePicture = () => (
  <Svg width={246} height={140} viewBox="0 0 246 140" fill="none" aria-hidden>
    <Rect width={246} height={140} rx={8} fill={soft} />
    <Rect x={78} y={14} width={90} height={76} rx={8} fill="#fff" stroke={GREY} strokeWidth={2} />
    <Rect x={98} y={28} width={50} height={20} rx={3} fill={BODY} />
    <Circle cx={123} cy={68} r={7} fill={BODY} />
    <Rect x={92} y={90} width={8} height={8} fill={GREY} />
    <Rect x={126} y={90} width={14} height={8} fill={GREY} />
    <Rect x={122} y={98} width={22} height={30} rx={4} fill={buttonColor} />
    <G transform="translate(146 88) scale(0.42)" stroke={buttonColor} strokeWidth={7} strokeLinecap="round">
      {waves}
    </G>
  </Svg>
);

/** A phone beside an inverter: what the entry page leads to. */
export const GuidePicture = ({ width }: { width: number }) => (
  <Svg width={width} height={(width * 126) / 327} viewBox="0 0 327 126" fill="none" aria-hidden>
    <Rect width={327} height={126} rx={16} fill={soft} />
    <Rect x={58} y={18} width={52} height={92} rx={9} fill="#fff" stroke={buttonColor} strokeWidth={2} />
    <Rect x={67} y={30} width={34} height={22} rx={3} fill={soft} />
    <Rect x={67} y={58} width={34} height={5} rx={2.5} fill={GREY} />
    <Rect x={67} y={69} width={24} height={5} rx={2.5} fill={GREY} />
    <Rect x={67} y={84} width={34} height={12} rx={6} fill={buttonColor} />
    <Line x1={126} y1={64} x2={196} y2={64} stroke={buttonColor} strokeWidth={3} strokeLinecap="round" strokeDasharray="1 9" />
    <Rect x={214} y={24} width={62} height={62} rx={7} fill="#fff" stroke={GREY} strokeWidth={2} />
    <Rect x={227} y={35} width={36} height={15} rx={3} fill={BODY} />
    <Path d="M247 58 L239 71 H247 L243 80 L253 66 H245 Z" fill={buttonColor} />
    <Rect x={240} y={86} width={10} height={6} fill={GREY} />
    <Rect x={237} y={92} width={16} height={18} rx={3} fill={buttonColor} />
  </Svg>
);
