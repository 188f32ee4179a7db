// Reads the tree of native views that the app has rendered.
import type { ReactTestInstance } from 'react-test-renderer';

/**
 * Flattens the rendered tree into its native views, those whose type is a string, and reads texts
 * and faults from them. `nativeViews` is the walk beneath both uses: `inFront` leaves out covered
 * pages with all that is in them, while `phoneFaults` checks the covered ones too.
 */
export type View = ReactTestInstance;

const isNative = (node: View) => typeof node.type === 'string';
export const kindOf = (view: View) => view.type as string;

/** Covered pages stay mounted. */
const isCovered = ({ props }: View) => !!props.route && props.navigation?.isFocused?.() === false;

/**
 * A parent comes before its children, and one array is handed down through the whole walk. A node
 * that is left out takes its subtree with it.
 */
export function nativeViews(node: View, leaveOut: (node: View) => boolean = () => false, found: View[] = []): View[] {
  if (leaveOut(node)) return found;
  if (isNative(node)) found.push(node);
  for (const child of node.children) if (typeof child !== 'string') nativeViews(child, leaveOut, found);
  return found;
}

export const inFront = (root: View) => nativeViews(root, isCovered);

const textIn = (node: View | string): string => (typeof node === 'string' ? node : node.children.map(textIn).join(''));
/**
 * A `Text` inside a `Text` counts twice in a list of views: within the outer text and by itself.
 */
export const textOf = (view: View): string => (kindOf(view) === 'Text' ? textIn(view).trim() : (view.props.content ?? ''));
export const labelOf = ({ props }: View): string => props['aria-label'] ?? props.accessibilityLabel ?? '';

/** All that can be read or heard. */
export const textsOf = (views: View[]): string[] =>
  views
    .flatMap((view) => [textOf(view), labelOf(view), view.props.placeholder, view.props.value])
    .filter((text) => text && typeof text === 'string');

/** The texts right in a view, also those that components in between have rendered. */
const bareTexts = (node: View): string[] =>
  node.children.flatMap((child) => (typeof child === 'string' ? [child] : isNative(child) ? [] : bareTexts(child)));

/**
 * As a string, such a style may only be a percentage or "auto": "50%" passes, "12px" is a fault.
 */
const SIZE = /^(width|height|(min|max)(Width|Height)|top|left|right|bottom|margin.*|padding.*|flexBasis|gap)$/;
/**
 * Here any string is a fault, even "16".
 */
const NUMBER = /^(fontSize|lineHeight|letterSpacing|border.*Width|flex|opacity|zIndex)$/;

const isNoNumber = (value: unknown): boolean =>
  Array.isArray(value) ? value.some(isNoNumber) : typeof value === 'number' && !Number.isFinite(value);

function isBadStyle([name, value]: [string, unknown]) {
  if (typeof value !== 'string') return isNoNumber(value) || (name === 'fontSize' && value === 0);
  return NUMBER.test(name) || (SIZE.test(name) && !/^(-?[\d.]+%|auto)$/.test(value));
}

function faultsOf(view: View): string[] {
  const { props } = view;
  const kind = kindOf(view);
  // Styles may be nested lists with empty entries. Flattened, the later entry wins, and
  // `Object.assign` passes over null, undefined and false.
  const style = Object.assign({}, ...[props.style].flat(Infinity));
  // A path is one string, so a failed calculation shows only as a word within it, as in "M0 NaN".
  const isBadShape = ([name, value]: [string, unknown]) =>
    isNoNumber(value) || (name === 'd' && /NaN|undefined|Infinity/.test(String(value)));
  return [
    ...(kind === 'Text' ? [] : bareTexts(view).filter(Boolean)).map((text) => `the text "${text}" outside <Text>`),
    ...Object.entries(style)
      .filter(isBadStyle)
      .map(([name, value]) => `the style ${name}: ${value}`),
    ...(kind.startsWith('RNSVG') ? Object.entries(props).filter(isBadShape) : []).map(([name, value]) => `the shape ${name}="${value}"`),
    ...(kind === 'TextInput' && typeof (props.value ?? '') !== 'string' ? [`the value ${props.value}, which is no text,`] : []),
  ];
}

/** The nearest components around a view, to find it by. */
function placeOf(view: View) {
  const names: string[] = [];
  // Nearest first, three at most, as in "Gauge < Card < Home". Native nodes have a string as their
  // type, which has no `name`, so they drop out.
  for (let node = view.parent; node && names.length < 3; node = node.parent) {
    const { displayName, name = displayName } = node.type as { displayName?: string; name?: string };
    if (name && !/^(View|Text|Animated|Touchable|Pressable|ScrollView|Component)/.test(name)) names.push(name);
  }
  return names.join(' < ');
}

/** What a browser forgives and a phone does not. */
export const phoneFaults = (root: View) =>
  nativeViews(root).flatMap((view) => faultsOf(view).map((fault) => `${fault} in ${placeOf(view)}`));
