/** Whether rows that scroll sideways need buttons for it: a plain mouse can't scroll them. */
export const hasMouse = (): boolean => false
