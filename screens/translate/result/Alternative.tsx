import { TTS_MAX_CHARS } from '@/lib/audio/speech-sequence'
import { View } from 'react-native'
import { hasCjk, type TranslationAlternative } from '@/lib/translation/result'
import { Card } from '@/ui/Card'
import { makeStyles } from '@/ui/make-styles'
import { AudioButton } from '@/ui/words/AudioButton'
import { CopyButton } from '@/ui/words/examples/CopyButton'
import { TappableText } from '@/ui/words/TappableText'
import { Arriving } from './Arriving'
import { ChineseLine } from './ChineseLine'
import { SideLines } from './SideLines'
import type { Shown } from './shown'

type Props = Shown & { alternative: TranslationAlternative; isFirst: boolean }

/** Another wording, and when to use it. */
export function Alternative({ alternative, isFirst, streaming, unreachable, ...shown }: Props) {
  const styles = useStyles()
  const { zh, tokens, why } = alternative
  const canBeHeard = hasCjk(zh) && zh.length <= TTS_MAX_CHARS
  return (
    <Arriving animate={streaming && !isFirst}>
      <Card style={styles.card}>
        <ChineseLine zh={zh} tokens={tokens} hasSpeaker={canBeHeard}>
          {canBeHeard && <AudioButton type="tts" text={zh} size={18} disabled={unreachable} />}
          <CopyButton text={zh} label="Copy text" />
        </ChineseLine>
        <SideLines row={alternative} {...shown} />
        {why !== '' && (
          <View style={styles.why}>
            <TappableText text={why} style={styles.whyText} />
          </View>
        )}
      </Card>
    </Arriving>
  )
}

const useStyles = makeStyles((palette) => ({
  card: { gap: 4 },
  why: { marginTop: 6, paddingTop: 8, borderTopWidth: 1, borderTopColor: palette.divider },
  whyText: { fontSize: 13, lineHeight: 18, fontStyle: 'italic', color: palette.textMuted },
}))
