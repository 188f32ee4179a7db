import { type Feature, open } from '../cloud';

export default {
  // Whoever stands before a device may ask, signed in or not. An empty answer: the device may be used as it is.
  'POST /force_update/direct_update/details': open(({ body, simulator }) => simulator.memory(`firmware for ${body.sn}`, () => null)),
} satisfies Feature;
