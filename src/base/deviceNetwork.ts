/** The address that a phone has in the network of a device. */
export const isDeviceNetwork = (ip: string | undefined) => /^10\.10\.\d{1,3}\.\d{1,3}$/.test(ip ?? '');
