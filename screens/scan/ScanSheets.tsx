import type { DisplayLine } from '@/lib/picture-text/records'
import type { MenuDish } from '@/lib/scan/menu'
import type { Scan } from '@/lib/scan/store'
import type { TappedWord } from '@/lib/scan/tapped-word'
import { NumberPopup } from '@/screens/dictionary/NumberPopup'
import { UnknownWordPopup } from '@/ui/words/popup/UnknownWordPopup'
import { WordPopup } from '@/ui/words/popup/WordPopup'
import { DishSheet } from './dishes/DishSheet'
import { OrderSheet } from './dishes/OrderSheet'
import { InfoSheet } from './InfoSheet'
import { LineSheet } from './LineSheet'

/** What lies over a scan. A dish of a menu shows its word, where it has one. */
export type Opened =
  | (TappedWord & { dish?: MenuDish })
  | { kind: 'dish' | 'order'; dish: MenuDish }
  | { kind: 'line'; line: number; char: number }
  | { kind: 'info' }

type Props = {
  opened: Opened | null
  scan: Scan
  lines: DisplayLine[]
  heldLine: DisplayLine | undefined
  onDish: (dish: MenuDish) => void
  onOrder: (dish: MenuDish) => void
  onDeleted: () => void
  onClose: () => void
}

export function ScanSheets({ opened, scan, lines, heldLine, onDish, onOrder, onDeleted, onClose }: Props) {
  if (!opened) return null
  switch (opened.kind) {
    case 'word': {
      const { word, meaning, dish } = opened
      return (
        <WordPopup
          word={word}
          contextMeaning={meaning}
          side={dish && 'food'}
          onOrder={dish && (() => onOrder(dish))}
          onClose={onClose}
        />
      )
    }
    case 'unknown':
      return (
        <UnknownWordPopup
          word={opened.text}
          pinyin={opened.pinyin}
          contextMeaning={opened.meaning}
          onClose={onClose}
        />
      )
    case 'number':
      return <NumberPopup reading={opened.reading} onClose={onClose} />
    case 'dish':
      return <DishSheet dish={opened.dish} onOrder={() => onOrder(opened.dish)} onClose={onClose} />
    case 'order':
      return <OrderSheet dish={opened.dish} onClose={() => onDish(opened.dish)} />
    case 'line':
      return heldLine ? <LineSheet line={heldLine} scanId={scan.id} onClose={onClose} /> : null
    case 'info':
      return <InfoSheet scan={scan} lines={lines} onClose={onClose} onDeleted={onDeleted} />
  }
}
