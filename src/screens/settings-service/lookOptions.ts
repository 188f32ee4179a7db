export interface LookOption {
  isNewUI: boolean;
  title: string;
  description: string;
}

/** The two looks of the app, as an owner chooses between them. */
export const lookOptions: LookOption[] = [
  { isNewUI: true, title: 'appearance.black.title', description: 'appearance.black.desc' },
  { isNewUI: false, title: 'appearance.default.title', description: 'appearance.default.desc' },
];
