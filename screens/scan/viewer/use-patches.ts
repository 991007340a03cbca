import { useCallback, useState } from 'react'
import type { DisplayLine } from '@/lib/picture-text/records'
import type { ScanViewerProps } from './ScanViewer'

/** The English that is painted over lines, until a tap lifts it off to show the Chinese. */
export function usePatches({ lines, units, mode }: Pick<ScanViewerProps, 'lines' | 'units' | 'mode'>) {
  const [lifted, setLifted] = useState<ReadonlySet<number>>(new Set())
  const showsEnglish = mode === 'english' && lines.some(({ en }) => en)
  /** The lines that read as one text with a line. */
  const unitOf = useCallback(
    (index: number) => units.find((unit) => unit.lines.includes(index))?.lines ?? [index],
    [units],
  )
  const isPatched = useCallback(
    ({ index, en, hidden }: DisplayLine) => {
      const unit = unitOf(index)
      return showsEnglish && !hidden && (unit.length > 1 || !!en) && !unit.some((line) => lifted.has(line))
    },
    [showsEnglish, unitOf, lifted],
  )
  const lift = (line: number) => setLifted(new Set([...lifted, ...unitOf(line)]))
  return { showsEnglish, isPatched, lifted, lift }
}
