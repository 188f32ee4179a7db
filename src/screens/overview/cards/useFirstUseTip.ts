import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useContext, useRef, useState } from 'react';
import { Dimensions, type View } from 'react-native';
import { showAIForecastingTip } from '../../../base/reminders';
import { reportError } from '../../../base/reportError';
import { StorageUtils } from '../../../base/storage';
import { PageScrollBy } from '../pageScroll';

/** The cards above have settled by then. */
const SETTLE_MS = 700;
const SCROLL_MS = 300;
/** Kept free below the card, so that it stands well clear of the tab bar. */
const CLEARANCE = 220;

type Place = { y: number; height: number };

/** The forecast card's place in the window while its tip is due. The tip opens only once the card is scrolled into view and measured. */
export function useFirstUseTip() {
  const card = useRef<View>(null);
  const scrollBy = useContext(PageScrollBy);
  const [position, setPosition] = useState<Place>();
  useFocusEffect(
    useCallback(() => {
      let hasFocus = true;
      const measure = (then: (place: Place) => void) =>
        card.current?.measureInWindow((_x, y, _width, height) => hasFocus && then({ y, height }));
      const reveal = ({ y, height }: Place) => {
        scrollBy(Math.max(0, y + height + CLEARANCE - Dimensions.get('window').height));
        timer = setTimeout(() => measure(setPosition), SCROLL_MS);
      };
      let timer = setTimeout(() => showAIForecastingTip().then((isDue) => isDue && measure(reveal), reportError), SETTLE_MS);
      return () => {
        hasFocus = false;
        clearTimeout(timer);
        setPosition(undefined);
      };
    }, [scrollBy]),
  );
  const acknowledge = () => {
    setPosition(undefined);
    StorageUtils.add('AIForecastingShow', true);
  };
  return { card, position, acknowledge };
}
