import { useMemo } from 'react'
import { Text, View } from 'react-native'
import { tokensToPinyin, tokensToZh } from '@/lib/dictionary/tokens'
import type { HskScene } from '@/lib/hsk/data-files'
import { readKind, toTokens, type SceneToken } from '@/lib/hsk/scenes'
import { useTheme } from '@/lib/theme/theme'
import { Card, CardRows } from '@/ui/Card'
import { ScaledText } from '@/ui/font-scale'
import { Icon, type IconName } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { SectionTitle } from '@/ui/SectionTitle'
import { pushWord } from '@/ui/words/navigate-to-word'
import { TappableText } from '@/ui/words/TappableText'

/** Which lines stand under the Chinese. */
type Shown = { showPinyin: boolean; showTranslation: boolean }

/** A dialogue, something to read, and what a learner can do after it. */
export function SceneContent({ scene, showPinyin, showTranslation }: Shown & { scene: HskScene }) {
  const styles = useStyles()
  const shown = { showPinyin, showTranslation }
  const { lines, read, cando } = scene
  return (
    <>
      <View>
        <SectionTitle title="Dialogue" />
        <View style={styles.dialogue}>
          {lines.map((line, i) => (
            <View key={i} style={[styles.bubble, line.you ? styles.you : styles.other]}>
              <Lines {...line} {...shown} />
            </View>
          ))}
        </View>
      </View>
      {read && (
        <View>
          <SectionTitle title="Something to read" />
          <ScaledText style={styles.label}>{read.label}</ScaledText>
          <ToRead read={read} {...shown} />
        </View>
      )}
      {cando.length > 0 && (
        <View>
          <SectionTitle title="You can" />
          <CardRows>
            {cando.map(({ skill, can }, i) => (
              <Skill key={i} skill={skill} can={can} />
            ))}
          </CardRows>
        </View>
      )}
    </>
  )
}

/** Looks like what it is: a message, a sign or a page. */
function ToRead({ read, ...shown }: Shown & { read: NonNullable<HskScene['read']> }) {
  const palette = useTheme()
  const styles = useStyles()
  const kind = readKind(read.label)
  if (kind === 'message')
    return (
      <View style={styles.message}>
        <View style={styles.avatar}>
          <Icon name="person" size={14} color={palette.textMuted} />
        </View>
        <View style={[styles.bubble, styles.other, styles.sent]}>
          <Lines {...read} {...shown} />
        </View>
      </View>
    )
  if (kind === 'sign')
    return (
      <View style={styles.sign}>
        <Lines {...read} {...shown} isSign />
      </View>
    )
  return (
    <Card>
      <Lines {...read} {...shown} />
    </Card>
  )
}

type LineProps = Shown & { tk: SceneToken[]; en: string; isSign?: boolean }

/** What somebody says or writes: in Chinese, in pinyin and in English. */
function Lines({ tk, en, isSign, showPinyin, showTranslation }: LineProps) {
  const styles = useStyles()
  const tokens = useMemo(() => toTokens(tk), [tk])
  const pinyin = tokensToPinyin(tokens)
  return (
    <>
      <TappableText
        text={tokensToZh(tokens)}
        tokens={tokens}
        style={[styles.chinese, isSign && styles.signText]}
        onNavigate={pushWord}
        chineseLine
      />
      {showPinyin && !!pinyin && (
        <ScaledText style={[styles.pinyin, isSign && styles.centered]}>{pinyin}</ScaledText>
      )}
      {showTranslation && <ScaledText style={[styles.english, isSign && styles.centered]}>{en}</ScaledText>}
    </>
  )
}

const SKILLS: Record<string, [icon: IconName, label: string]> = {
  understand: ['ear-outline', 'Understand'],
  ask: ['help-circle-outline', 'Ask'],
  talk: ['chatbubble-ellipses-outline', 'Talk'],
  read: ['book-outline', 'Read'],
  write: ['create-outline', 'Write'],
}

function Skill({ skill, can }: { skill: string; can: string }) {
  const palette = useTheme()
  const styles = useStyles()
  const [icon, label] = SKILLS[skill] ?? ['checkmark-outline', skill]
  return (
    <View style={styles.skill}>
      <View style={styles.skillName}>
        <Icon name={icon} size={16} color={palette.textMuted} />
        <Text style={styles.skillLabel}>{label}</Text>
      </View>
      <ScaledText style={styles.can}>{can}</ScaledText>
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  dialogue: { gap: 8 },
  bubble: {
    maxWidth: '86%',
    gap: 2,
    paddingVertical: 10,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 16,
  },
  you: {
    alignSelf: 'flex-end',
    borderTopRightRadius: 4,
    borderColor: palette.tint('accent', 0.35),
    backgroundColor: palette.accentDim,
  },
  other: {
    alignSelf: 'flex-start',
    borderTopLeftRadius: 4,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
  },
  sent: { maxWidth: '88%' },

  label: { marginBottom: 8, fontSize: 13, lineHeight: 18, color: palette.textMuted },
  message: { flexDirection: 'row', alignItems: 'flex-end', gap: 8 },
  avatar: {
    width: 26,
    height: 26,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 13,
    backgroundColor: palette.avatarBg,
  },
  sign: { gap: 4, padding: 16, borderWidth: 2, borderRadius: 10, borderColor: palette.text },

  chinese: { fontSize: 18, lineHeight: 27, color: palette.text },
  signText: { fontSize: 20, lineHeight: 30, fontWeight: '700', textAlign: 'center' },
  pinyin: { fontSize: 14, lineHeight: 20, color: palette.accentText },
  english: { fontSize: 14, lineHeight: 20, color: palette.textSecondary },
  centered: { textAlign: 'center' },

  skill: { gap: 4, paddingVertical: 12 },
  skillName: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  skillLabel: { fontSize: 14, fontWeight: '600', color: palette.text },
  can: { fontSize: 15, lineHeight: 21, color: palette.textSecondary },
}))
