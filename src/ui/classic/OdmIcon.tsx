import { AppTheme } from '../../theme';
import { CustomIcon, type IconProps } from '../shared/icons/icons';

/** An icon in the brand's own colour. */
export const OdmIcon = ({ name, size, style }: Omit<IconProps, 'color'> & { color?: unknown }) => (
  <CustomIcon name={name} size={size} style={style} color={AppTheme.buttonColor} />
);
