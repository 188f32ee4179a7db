export const channel = (): string => '';
export const newCodeAvailable = async (): Promise<boolean> => false;
export const loadNewCode = async (): Promise<void> => {};
