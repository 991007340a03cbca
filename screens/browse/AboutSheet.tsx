import { useRef, useState, type RefObject } from 'react'
import { useWindowDimensions, View } from 'react-native'
import { aboutContent, ABOUT_TITLE, type AboutFocus, type AboutSection } from '@/lib/browse/about/about'
import type { AboutLine } from '@/lib/browse/about/content'
import type { SearchResult } from '@/lib/dictionary/entry'
import { useAboutSheetStyles } from '@/ui/sheets/about-sheet-styles'
import { BottomSheetModal, type BottomSheetHandle } from '@/ui/sheets/BottomSheetModal'
import { ScaledText } from '@/ui/font-scale'
import { PickerHeader } from '@/ui/sheets/PickerHeader'
import { SheetClose } from '@/ui/sheets/SheetIconButton'
import { SheetScroll } from '@/ui/sheets/SheetScroll'
import { WordPopup } from '@/ui/words/popup/WordPopup'
import { AboutDiagram } from './AboutDiagram'
import { AboutLineText } from './AboutLineText'

type Props = {
  visible: boolean
  onClose: () => void
  section: AboutSection
  title?: string
  /** Introduces one list in place of the section. */
  lines?: AboutLine[]
  focus?: AboutFocus
  onNavigate: (word: SearchResult) => void
}

/** Explains one of the ways in which the dictionary groups its words. */
export function AboutSheet({ visible, onClose, title, onNavigate, ...content }: Props) {
  const sheet = useRef<BottomSheetHandle>(null)
  const placeRef = useRef(0)
  const [tapped, setTapped] = useState<SearchResult | null>(null)
  const heading = title ?? ABOUT_TITLE[content.section]
  const close = () => {
    placeRef.current = 0
    onClose()
  }
  const navigate = (word: SearchResult) => {
    setTapped(null)
    close()
    onNavigate(word)
  }
  return (
    <>
      <BottomSheetModal ref={sheet} visible={visible && !tapped} onClose={close} label={heading}>
        <PickerHeader title={heading} after={<SheetClose inline onPress={() => sheet.current?.close()} />} />
        <AboutText {...content} placeRef={placeRef} onWord={setTapped} />
      </BottomSheetModal>
      <WordPopup word={tapped} onClose={() => setTapped(null)} onNavigate={navigate} />
    </>
  )
}

type TextProps = Pick<Props, 'section' | 'lines' | 'focus'> & {
  placeRef: RefObject<number>
  onWord: (word: SearchResult) => void
}

/** Stands as long as the sheet is open, so every opening tells the numbers of its moment. */
function AboutText({ section, lines, focus, placeRef, onWord }: TextProps) {
  const styles = useAboutSheetStyles()
  const { height } = useWindowDimensions()
  const [{ lede, topics }] = useState(() => aboutContent(section, focus, lines !== undefined))
  return (
    <SheetScroll maxHeight={Math.round(0.7 * height)} placeRef={placeRef}>
      {(lines ?? (lede ? [lede] : [])).map((line, i) => (
        <AboutLineText key={i} line={line} onWord={onWord} style={[styles.lede, i > 0 && styles.ledeNext]} />
      ))}
      {topics.map(({ title, body, diagram }, i) => (
        <View key={i} style={styles.topic}>
          {title && (
            <ScaledText role="heading" aria-level={2} style={styles.topicTitle}>
              {title}
            </ScaledText>
          )}
          {body && <AboutLineText line={body} onWord={onWord} style={styles.body} />}
          {diagram && <AboutDiagram diagram={diagram} onWord={onWord} />}
        </View>
      ))}
    </SheetScroll>
  )
}
