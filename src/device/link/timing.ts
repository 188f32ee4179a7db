/** How long the link waits for a device. */
export const timing = {
  /** After this time a request counts as unanswered, ms. Its answer may still come. */
  patience: 3000,
  /** The copy of a doubled answer follows within this time, ms. */
  copyWithin: 250,
  /** A read is sent at most this often, and a write that the device does not hold. */
  tries: 3,
};
