import { Children, useState, type ReactNode } from 'react'
import { ScrollView, View } from 'react-native'
import { makeStyles } from '@/ui/make-styles'

const GAP = 8

type Props = {
  cardWidth: number
  /** Of the pager. */
  width: number
  /** Keeps the card that is shown in place. */
  frozen: boolean
  children: ReactNode
}

/** Cards side by side, which come to rest one after another. */
export function CardPager({ cardWidth, width, frozen, children }: Props) {
  const styles = useStyles()
  const [page, setPage] = useState(0)
  const step = cardWidth + GAP
  const count = Children.count(children)
  return (
    <>
      <ScrollView
        horizontal
        pagingEnabled
        snapToInterval={step}
        decelerationRate="fast"
        directionalLockEnabled
        nestedScrollEnabled
        scrollEnabled={!frozen}
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={100}
        onScroll={({ nativeEvent }) => setPage(Math.round(nativeEvent.contentOffset.x / step))}
        contentContainerStyle={styles.cards}
      >
        {children}
      </ScrollView>
      {count * step - GAP > width && (
        <View style={[styles.dots, frozen && styles.dimmed]}>
          {Array.from({ length: count }, (_, i) => (
            <View key={i} style={[styles.dot, i === page && styles.current]} />
          ))}
        </View>
      )}
    </>
  )
}

const useStyles = makeStyles((palette) => ({
  cards: { gap: GAP, paddingRight: GAP },
  dots: { flexDirection: 'row', justifyContent: 'center', gap: 6, marginTop: 12 },
  dimmed: { opacity: 0.3 },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: palette.cardBorder },
  current: { backgroundColor: palette.accent },
}))
