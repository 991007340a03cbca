import { readSetting, useSetting, writeSetting } from '@/lib/database/settings'
import type { StudyFeature } from './practice-sources'

const START_MODE = 'fc_start_mode'

const parse = (text: string): StudyFeature | null => (text === 'learn' || text === 'review' ? text : null)

/** The side of the start card that the user turned to last; null for a user who never did. */
export const getStartMode = (): StudyFeature | null => parse(readSetting(START_MODE))

export const useStartMode = (): StudyFeature | null => parse(useSetting(START_MODE)[0])

export function setStartMode(mode: StudyFeature): void {
  if (mode !== getStartMode()) writeSetting(START_MODE, mode)
}
