import { useState, type ReactNode } from 'react'
import { Pressable, type ScrollView } from 'react-native'
import type { AnimatedRef } from 'react-native-reanimated'
import type { StudyFeature } from '@/lib/study/practice-sources'
import { useTheme } from '@/lib/theme/theme'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { PrimaryButton } from '@/ui/PrimaryButton'
import { ScrollPage } from '@/ui/ScrollPage'
import { STUDY_ABOUT_TITLE } from './about/content'
import { StudyAboutSheet } from './about/StudyAboutSheet'
import { startPractice } from './study-navigation'

type Props = {
  feature: StudyFeature
  /** Today's round was left before its end. */
  isPaused: boolean
  canStart: boolean
  onBack?: () => void
  scrollRef?: AnimatedRef<ScrollView>
  children: ReactNode
}

/** What the Learn and the Review page have in common: how it works, and the button that starts a round. */
export function StudyHomePage({ feature, isPaused, canStart, children, ...page }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  const [about, setAbout] = useState(false)
  return (
    <>
      <ScrollPage
        title={feature === 'learn' ? 'Learn' : 'Review'}
        gap={26}
        beside={
          <Pressable
            role="button"
            aria-label={STUDY_ABOUT_TITLE[feature]}
            hitSlop={8}
            onPress={() => setAbout(true)}
            style={({ pressed }) => [styles.about, pressed && styles.pressed]}
          >
            <Icon name="information-circle-outline" size={20} color={palette.textMuted} />
          </Pressable>
        }
        right={
          <PrimaryButton
            size="small"
            title={isPaused ? 'Continue' : 'Start'}
            disabled={!canStart}
            onPress={() => startPractice({ kind: feature })}
            style={styles.start}
          />
        }
        {...page}
      >
        {children}
      </ScrollPage>
      <StudyAboutSheet visible={about} onClose={() => setAbout(false)} feature={feature} />
    </>
  )
}

const useStyles = makeStyles(() => ({
  about: { padding: 8 },
  pressed: { opacity: 0.5 },
  start: { marginRight: 8 },
}))
