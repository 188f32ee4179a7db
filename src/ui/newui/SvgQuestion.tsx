import Svg, { Circle, Path, type SvgProps } from 'react-native-svg';

/** The question mark of help buttons. */
export const SvgQuestion = (props: SvgProps) => (
  <Svg width={24} height={24} viewBox="0 0 24 24" fill="none" {...props}>
    <Circle cx={12} cy={12} r={9.25} stroke="#fff" strokeWidth={1.5} />
    <Path d="M9.2 9.6 A2.85 2.85 0 1 1 13.4 12.1 C12.5 12.7 12 13.2 12 14.3" stroke="#fff" strokeWidth={1.6} strokeLinecap="round" />
    <Circle cx={12} cy={16.5} r={1} fill="#fff" />
  </Svg>
);
