/** Each call tells whether the phone could do it. */
export type System = {
  openLink(url: string): Promise<boolean>;
  openAppSettings(): Promise<boolean>;
  openWifiSettings(): Promise<boolean>;
  exitApp(): void;
};

/** Links come from replies and notices too: only these kinds are handed to the system. */
export const safeLink = (url: string) => /^(https?|ftps?|mailto|tel|market|geo):/i.test(url);
