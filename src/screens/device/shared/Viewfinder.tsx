/*
 * Shows the scanner's camera view under a see-through header and picks band and colour by the
 * current look.
 */
import { useNavigation } from '@react-navigation/native';
import { type ComponentProps, useLayoutEffect } from 'react';
import { AppTheme } from '../../../theme';
import { useLook } from '../../../ui/look/look';
import { CodeScannerView } from '../../../ui/shared/media/CodeScannerView';

const Nothing = () => null;
const overCamera = { headerTransparent: true, headerBackground: Nothing, headerStyle: { height: 98, backgroundColor: 'transparent' } };

/** The camera's picture under a transparent header, in the page's look. */
export function Viewfinder(props: Pick<ComponentProps<typeof CodeScannerView>, 'scanner' | 'tips' | 'children' | 'controls'>) {
  const navigation = useNavigation();
  const isNew = useLook() === 'new';
  // A layout effect sets the header before the first paint, so a solid one does not flash over the
  // camera. The options are a constant outside the component, so they stay the same object.
  useLayoutEffect(() => navigation.setOptions(overCamera), [navigation]);
  return <CodeScannerView {...props} isBand={isNew} color={isNew ? '#11A8FD' : AppTheme.buttonColor} />;
}
