/*
 * Checks the placement, swipe, progress, header and link rules of the shared helpers with plain
 * numbers, without rendering a component.
 */
import { stickyHeaderLook } from '../lists/stickyHeader';
import { draggedOffset, openOffset, opensOnRelease } from '../lists/swipe';
import { judgeLink } from '../media/documentLinks';
import { litBySegment } from '../progress/segments';
import { placeBubble, placeTooltip, resolvePlacement } from './popoverPlacement';

test('a bubble stands on the free side of its anchor and keeps within the window', () => {
  const icon = { x: 5, y: 700, width: 20, height: 20 };
  expect(resolvePlacement('auto', icon, 812)).toBe('top');
  expect(resolvePlacement('auto', { ...icon, y: 100 }, 812)).toBe('bottom');
  expect(resolvePlacement('bottom', icon, 812)).toBe('bottom');

  const input = {
    anchor: icon,
    bubble: { width: 320, height: 80 },
    placement: 'top',
    windowWidth: 375,
    topInset: 0,
    arrowSize: 8,
  } as const;
  // An offset that is not a number counts as 0. The plain sum 700 - 80 - 8 would be 612; the
  // bubble sits 2 points nearer the icon, as it does below it, where 720 + 8 + 10 becomes 736.
  // Centred on the icon it would start at -145, so it is held at 8.
  expect(placeBubble({ ...input, offset: 'ten' })).toEqual({ left: 8, top: 614, arrowLeft: 8 });
  expect(placeBubble({ ...input, offset: 10, placement: 'bottom' }).top).toBe(736);
  const right = placeBubble({ ...input, offset: 0, anchor: { ...icon, x: 350 } });
  expect(right.left + 320).toBe(375 - 8);
  expect(right.left + right.arrowLeft + 8).toBeLessThanOrEqual(360);
});

test('the value box of a chart leaves the edge that the finger is near', () => {
  const phone = { width: 375, height: 812 };
  expect(placeTooltip([100, 30], phone, false, false)).toEqual({ left: 80, top: -40 });
  expect(placeTooltip([175, 30], phone, false, true)).toEqual({ right: 0, top: 30 });
  expect(placeTooltip([100, 30], phone, true, false)).toEqual({ left: 160, bottom: 40 });
  expect(placeTooltip([600, 30], phone, true, false)).toEqual({ right: 172, bottom: 40 });
});

test('a swiped card', () => {
  const open = openOffset(3);
  expect(open).toBe(-210);
  // Half of -210 is -105, between the two offsets tried here. With -600 as the second argument
  // even -10 is enough, but not for `openOffset(0)`.
  expect(opensOnRelease(-100, 0, open)).toBe(false);
  expect(opensOnRelease(-110, 0, open)).toBe(true);
  expect(opensOnRelease(-10, -600, open)).toBe(true);
  expect(opensOnRelease(-10, -600, openOffset(0))).toBe(false);
  expect(draggedOffset(open - 40, open)).toBeCloseTo(-234);
  expect(draggedOffset(50, open)).toBe(10);
});

// Ten pieces with nine gaps of 4 in 126 points are 9 wide each. At 0.65, six pieces with their
// gaps give 78 and half a piece adds 4.5. Progress above 1 stops at the full length.
test.each([
  [0.6, 126, 10, 4, 78],
  [0.65, 126, 10, 4, 82.5],
  [0.7, 126, 10, 4, 91],
  [1.5, 126, 10, 4, 126],
  [0.5, 126, 0, 4, 0],
  [0.5, 12, 3, 1, 6],
])('segments lit at %d of %d points in %d pieces', (progress, total, count, gap, lit) => {
  expect(litBySegment(progress, total, count, gap)).toBeCloseTo(lit);
});

test('the date bar of the overview widens over 20 points of scrolling', () => {
  expect(stickyHeaderLook(299, 300)).toEqual({ fade: 0, margin: 18, corner: 24 });
  // The fade counts from 299, hence 11 / 21, while margin and corner are exactly halfway down from
  // 18 and 24.
  expect(stickyHeaderLook(310, 300)).toEqual({ fade: expect.closeTo(11 / 21), margin: 9, corner: 12 });
  expect(stickyHeaderLook(900, 300)).toEqual({ fade: 1, margin: 0, corner: 0 });
});

describe('links of a document', () => {
  const uri = 'http://www.example.com/terms';
  test.each([
    ['https://www.example.com/terms/#top', true, 'load'],
    ['https://other.example.com/', true, 'open'],
    ['https://other.example.com/', false, 'load'],
    ['mailto:help@example.com', true, 'open'],
    ['intent://scan#Intent;end', true, 'drop'],
    ['javascript:alert(1)', false, 'drop'],
    ['file:///data/data', false, 'drop'],
  ])('%s, first page there: %s -> %s', (url, isFirstPageLoaded, answer) => {
    // With the top frame and `loadsLinks` fixed, only the address and the first load decide. The
    // first row passes as the same page: https, the last slash and `#top` are all ignored.
    expect(judgeLink({ url, uri, isFirstPageLoaded, isTopFrame: true }, false)).toBe(answer);
  });
});
