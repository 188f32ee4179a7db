/** The text of a message as it is copied. */
export const plainAnswer = (text: string | null | undefined) => text?.trim() ?? '';
