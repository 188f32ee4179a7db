export type NetworkState = {
  /** False only when the phone surely has no network. */
  connected: boolean;
  type: 'wifi' | 'cellular' | 'other' | 'none';
};
