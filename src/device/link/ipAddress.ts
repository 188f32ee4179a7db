// A device keeps an IPv4 address as one number, its first part in the highest byte.

export const addressToNumber = (address: string) => address.split('.').reduce((number, part) => number * 256 + Number(part), 0);

export const numberToAddress = (number: number) => [24, 16, 8, 0].map((shift) => (number >>> shift) & 0xff).join('.');
