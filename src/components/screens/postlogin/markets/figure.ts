/** A figure as the server wrote it, or dashes where it sent none. */
export const figure = (text: string | undefined): string => text || '--.--';
