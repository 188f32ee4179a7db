export type NetworkState = {
  /** False only when the phone surely has no network. */
  connected: boolean;
  /** "wifi" also in a Wi-Fi without internet, while the cloud is reached over mobile data. */
  type: 'wifi' | 'cellular' | 'other' | 'none';
};
