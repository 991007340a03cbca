/** The address at which a picture can show one of the app's files. */
export const useShownFile = (uri: string | null): string | null => uri
