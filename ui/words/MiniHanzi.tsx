import { useMemo } from 'react'
import { Text } from 'react-native'
import { Path } from 'react-native-svg'
import { getStrokeData } from '@/lib/database/strokes'
import { useTheme } from '@/lib/theme/theme'
import { StrokeBox } from './StrokeDrawing'

type Props = {
  char: string
  size: number
  /** The strokes that stand out, counted from 0. */
  hilite?: number[]
  /** It is the radical itself. */
  allOrange?: boolean
  /** It is filed under a radical that can't be pointed out. */
  indexed?: boolean
}

/** A small character whose radical can stand out. */
export function MiniHanzi({ char, size, hilite, allOrange, indexed }: Props) {
  const palette = useTheme()
  const data = useMemo(() => getStrokeData(char), [char])
  const color = allOrange ? palette.accent : indexed ? palette.info : palette.textSecondary
  if (!data)
    return (
      <Text
        allowFontScaling={false}
        style={{
          width: size,
          height: size,
          fontSize: 0.72 * size,
          lineHeight: size,
          includeFontPadding: false,
          textAlign: 'center',
          color,
        }}
      >
        {char}
      </Text>
    )
  return (
    <StrokeBox size={size}>
      {data.strokes.map((path, i) => (
        <Path key={i} d={path} fill={hilite?.includes(i) ? palette.accent : color} />
      ))}
    </StrokeBox>
  )
}
