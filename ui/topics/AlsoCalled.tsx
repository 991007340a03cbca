import { useState } from 'react'
import type { SearchResult } from '@/lib/dictionary/entry'
import { keepHanTogether } from '@/lib/dictionary/line-breaks'
import { tapTarget } from '@/lib/word/tap-target'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import { TargetPopup } from '@/ui/words/popup/TargetPopup'

type Props<Name> = {
  names: readonly Name[]
  /** What a name means that the dictionary lacks: "Nickname of Shanghai". */
  meaning: (name: Name) => string
  onNavigate: (word: SearchResult) => void
}

/** The other names of a topic's item. Each opens its card. */
export function AlsoCalled<Name extends { text: string; pinyin: string }>(props: Props<Name>) {
  const { names, meaning, onNavigate } = props
  const styles = useStyles()
  const [tapped, setTapped] = useState<Name | null>(null)
  if (names.length === 0) return null
  return (
    <>
      <ScaledText style={styles.line}>
        Also called{' '}
        {names.map((name, i) => (
          <ScaledText key={name.text}>
            {i > 0 && '、'}
            <ScaledText
              role="link"
              onPress={() => setTapped(name)}
              style={[styles.name, name === tapped && styles.tapped]}
            >
              {keepHanTogether(name.text)}
            </ScaledText>
          </ScaledText>
        ))}
      </ScaledText>
      {tapped && (
        <TargetPopup
          target={tapTarget(tapped)}
          meaning={meaning(tapped)}
          onClose={() => setTapped(null)}
          onNavigate={(word) => {
            setTapped(null)
            onNavigate(word)
          }}
        />
      )}
    </>
  )
}

const useStyles = makeStyles((palette) => ({
  line: { marginTop: 8, fontSize: 15, lineHeight: 22, color: palette.textMuted },
  name: { color: palette.inlineWord },
  tapped: { borderRadius: 2, backgroundColor: palette.wordHighlight },
}))
