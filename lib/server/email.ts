/** Something before and after one at sign, with a full stop inside the latter. Blanks around it don't count. */
export const isValidEmail = (text: string): boolean => /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(text.trim())
