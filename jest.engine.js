// Tests run on Node, the app on Hermes. What Hermes lacks is taken away here, so that code which relies on it fails in a test first.

// Typed arrays take only what has a length: an iterator or a Set gives an empty array, without an error.
const TypedArray = Object.getPrototypeOf(Uint8Array);
const { from } = TypedArray;
TypedArray.from = function (source, ...rest) {
  return from.call(this, Array.prototype.slice.call(Object(source)), ...rest);
};

const iterators = Object.getPrototypeOf(Object.getPrototypeOf([].values()));
const lacking = [
  [Array.prototype, ['toSorted']],
  [Array, ['fromAsync']],
  [Object, ['groupBy']],
  [Map, ['groupBy']],
  [iterators, ['drop', 'every', 'filter', 'find', 'flatMap', 'forEach', 'map', 'reduce', 'some', 'take', 'toArray']],
  [Intl, ['DisplayNames', 'DurationFormat', 'ListFormat', 'Locale', 'PluralRules', 'RelativeTimeFormat', 'Segmenter']],
];
for (const [owner, names] of lacking) for (const name of names) delete owner[name];
