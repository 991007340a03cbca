import Constants from 'expo-constants'

export type AppVariant = 'production' | 'preview' | 'development'

const { expoConfig } = Constants

export const getAppVersion = (): string => expoConfig?.version ?? '?'

/** Which of the app's builds this is. They can stand side by side on a phone, by ids that end differently. */
export const getAppVariant = (applicationId = expoConfig?.android?.package ?? ''): AppVariant =>
  applicationId.endsWith('.dev')
    ? 'development'
    : applicationId.endsWith('.preview')
      ? 'preview'
      : 'production'

const VARIANT_NAMES = { production: '', preview: 'preview ', development: 'dev ' }

/** For mails to the makers. */
export const getVersionLabel = (): string => `kavlo ${VARIANT_NAMES[getAppVariant()]}v${getAppVersion()}`
