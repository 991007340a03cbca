import { useRef, useState } from 'react'
import { useWindowDimensions, View } from 'react-native'
import { aboutContent, ABOUT_TITLE, type AboutFocus, type AboutSection } from '@/lib/browse/about/about'
import type { AboutLine } from '@/lib/browse/about/content'
import type { SearchResult } from '@/lib/dictionary/entry'
import { useAboutSheetStyles } from '@/ui/sheets/about-sheet-styles'
import { BottomSheetModal, type BottomSheetHandle } from '@/ui/sheets/BottomSheetModal'
import { ScaledText } from '@/ui/font-scale'
import { PickerHeader } from '@/ui/sheets/PickerHeader'
import { PopupText } from '@/ui/PopupText'
import { SheetClose } from '@/ui/sheets/SheetIconButton'
import { SheetScroll } from '@/ui/sheets/SheetScroll'
import { AboutDiagram } from './AboutDiagram'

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
  const heading = title ?? ABOUT_TITLE[content.section]
  const openWord = (word: SearchResult) => {
    onClose()
    onNavigate(word)
  }
  return (
    <BottomSheetModal ref={sheet} visible={visible} onClose={onClose} label={heading}>
      <PickerHeader title={heading} after={<SheetClose inline onPress={() => sheet.current?.close()} />} />
      <AboutText {...content} onWord={openWord} />
    </BottomSheetModal>
  )
}

type TextProps = Pick<Props, 'section' | 'lines' | 'focus'> & { onWord: (word: SearchResult) => void }

/** Stands as long as the sheet is open, so every opening tells the numbers of its moment. */
function AboutText({ section, lines, focus, onWord }: TextProps) {
  const styles = useAboutSheetStyles()
  const { height } = useWindowDimensions()
  const [{ lede, topics }] = useState(() => aboutContent(section, focus, lines !== undefined))
  return (
    <SheetScroll maxHeight={Math.round(0.7 * height)}>
      {(lines ?? (lede ? [lede] : [])).map((line, i) => (
        <PopupText key={i} text={line} onWord={onWord} style={[styles.lede, i > 0 && styles.ledeNext]} />
      ))}
      {topics.map(({ title, body, diagram }, i) => (
        <View key={i} style={styles.topic}>
          {title && (
            <ScaledText role="heading" style={styles.topicTitle}>
              {title}
            </ScaledText>
          )}
          {body && <PopupText text={body} onWord={onWord} style={styles.body} />}
          {diagram && <AboutDiagram diagram={diagram} onWord={onWord} />}
        </View>
      ))}
    </SheetScroll>
  )
}
