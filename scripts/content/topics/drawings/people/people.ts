import type { Svg } from '../kit'
import { LEGENDS } from './legends'
import { MODERNS } from './moderns'
import { MYTHS } from './myths'
import { RULERS } from './rulers'
import { SCHOLARS } from './scholars'

/** People known by what they wear and hold. */
export const PEOPLE: Record<string, Svg[]> = { ...LEGENDS, ...MODERNS, ...MYTHS, ...RULERS, ...SCHOLARS }
