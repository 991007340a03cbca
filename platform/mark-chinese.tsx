import type { ReactNode } from 'react'

/** Lets the Chinese in an English text be read with a Chinese voice. Phones know it by its characters. */
export const markChinese = (text: ReactNode): ReactNode => text
