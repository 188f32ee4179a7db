export type AlertButton = { text: string; onPress?(): void; style?: 'default' | 'cancel' | 'destructive' };
export type AlertOptions = { cancelable?: boolean; onDismiss?(): void };
/** The system's own dialog. The caller gives the texts of the buttons. */
export type ShowAlert = (title: string, message?: string, buttons?: AlertButton[], options?: AlertOptions) => void;
