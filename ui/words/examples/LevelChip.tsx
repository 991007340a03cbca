import { useEffect, useState } from 'react'
import { Pressable, Text, useWindowDimensions, View } from 'react-native'
import type { WordExample } from '@/lib/dictionary/entry'
import { hskLabel } from '@/lib/hsk/labels'
import { levelReason, everyReadingOf, type LevelReason } from '@/lib/word/level-reason'
import { MAX_CARD_SCALE } from '@/ui/card-scale'
import { FingerRoom, fingerSlop } from '@/ui/FingerRoom'
import { makeStyles } from '@/ui/make-styles'
import { useAnnounced } from '@/ui/use-announced'
import { useBackButton } from '@/ui/use-back-button'

const SHOWN_MS = 3000
/** It sits on the card's upper edge, so much above it. */
const OVERLAP = 4
const LINE = 14
const CARD_PADDING = 12
const SLOP = fingerSlop(LINE + 2, 2)

/** The space that a card with a chip keeps above its text. */
export function useChipRoom(): number {
  const { fontScale } = useWindowDimensions()
  return Math.max(CARD_PADDING, 2 - OVERLAP + Math.ceil(LINE * Math.min(fontScale, MAX_CARD_SCALE)))
}

/** The level of a sentence, which tells on a tap why it is that. */
export function LevelChip({ example }: { example: WordExample }) {
  const styles = useStyles()
  const room = useChipRoom()
  const [reason, setReason] = useState<LevelReason>()
  const label = hskLabel(example.level)
  useBackButton(() => setReason(undefined), reason !== undefined)
  useAnnounced(reason && reasonText(reason))

  useEffect(() => {
    if (!reason) return
    const timer = setTimeout(() => setReason(undefined), SHOWN_MS)
    return () => clearTimeout(timer)
  }, [reason])

  return (
    <>
      <Pressable
        role="button"
        aria-label={`${label}. Why`}
        hitSlop={SLOP}
        onPress={() => setReason(reason ? undefined : levelReason(example, everyReadingOf))}
        style={({ pressed }) => [styles.chip, pressed && styles.pressed]}
      >
        <FingerRoom slop={SLOP} />
        <Text maxFontSizeMultiplier={MAX_CARD_SCALE} style={styles.level}>
          {label}
        </Text>
      </Pressable>
      {reason && (
        <View style={[styles.bubble, { top: room + 2 }]}>
          <Text style={styles.reason}>
            {reasonText(reason)}
            {reason.kind === 'word' && reason.pinyin && <Text style={styles.pinyin}> {reason.pinyin}</Text>}
          </Text>
        </View>
      )}
    </>
  )
}

function reasonText(reason: LevelReason): string {
  if (reason.kind === 'easy') return 'All words are HSK 1'
  return reason.kind === 'pattern' ? `Grammar: ${reason.pattern}` : `Hardest word: ${reason.word}`
}

const useStyles = makeStyles((palette) => ({
  chip: {
    position: 'absolute',
    top: -OVERLAP,
    left: 12,
    paddingHorizontal: 6,
    paddingVertical: 1,
    borderRadius: 5,
    backgroundColor: palette.freqBg,
  },
  pressed: { opacity: 0.7 },
  level: { fontSize: 11, lineHeight: LINE, fontWeight: '600', color: palette.freqText },
  bubble: {
    position: 'absolute',
    left: 12,
    zIndex: 1,
    paddingHorizontal: 10,
    paddingVertical: 6,
    borderRadius: 8,
    backgroundColor: palette.tooltipBg,
    boxShadow: '0px 2px 8px rgba(0, 0, 0, 0.25)',
    pointerEvents: 'none',
  },
  reason: { fontSize: 13, lineHeight: 18, color: palette.tooltipText },
  pinyin: { color: palette.tooltipAccent },
}))
