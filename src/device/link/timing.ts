/**
 * How fast a device answers. The link, the simulated device and the benchmark all go by these numbers.
 */
export const timing = {
  /** An answer that takes longer than this is late, ms. */
  lateAfter: 1500,
  /** A late answer comes within this time or never, ms. */
  neverAfter: 3000,
  /** The copy of a doubled answer follows within this time, ms. */
  copyWithin: 3,
  /** A read is sent at most this often, and a write that the device does not hold. */
  tries: 3,
};
