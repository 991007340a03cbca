import { useMemo } from 'react'
import { ActivityIndicator, SectionList, Text, View } from 'react-native'
import { menuSince } from '@/lib/scan/activity'
import type { MenuDish, ScanMenu } from '@/lib/scan/menu'
import { menuSections } from '@/lib/scan/menu-sections'
import type { Scan } from '@/lib/scan/store'
import { useTheme } from '@/lib/theme/theme'
import { formatElapsed } from '@/lib/translation/jobs'
import { ScaledText } from '@/ui/font-scale'
import { Icon } from '@/ui/Icon'
import { focusedContent } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { useNow } from '@/ui/use-now'
import { DishRow } from './DishRow'
import { SignHeader } from './SignHeader'

type Props = { scan: Scan; menu: ScanMenu; onOpen: (dish: MenuDish) => void }

/** The dishes of a menu, board by board. */
export function DishesView({ scan, menu, onOpen }: Props) {
  const styles = useStyles()
  const sections = useMemo(
    () => menuSections(menu).map(({ dishes, ...section }) => ({ ...section, data: dishes })),
    [menu],
  )
  return (
    <SectionList
      sections={sections}
      keyExtractor={({ name, price }, i) => `${i}:${name}:${price}`}
      stickySectionHeadersEnabled={false}
      contentContainerStyle={styles.content}
      renderSectionHeader={({ section }) =>
        section.kind === 'extras' ? (
          <ScaledText role="heading" aria-level={2} style={styles.extras}>
            Extras
          </ScaledText>
        ) : (
          <SignHeader section={section} isFirst={section.key === sections[0]?.key} scan={scan} />
        )
      }
      renderItem={({ item }) => <DishRow dish={item} onOpen={onOpen} />}
      ItemSeparatorComponent={Gap}
      ListFooterComponent={
        <View style={sections.length === 0 && styles.alone}>
          {menu.state === 'run' && <Reading since={menuSince(scan.id)} />}
          {menu.state === 'failed' && <Failed />}
        </View>
      }
    />
  )
}

const Gap = () => <View style={{ height: 8 }} />

const SECOND = 1000

function Reading({ since }: { since: number | null }) {
  const palette = useTheme()
  const styles = useStyles()
  const now = useNow(SECOND, since)
  return (
    <View accessible aria-label="Reading the menu" style={styles.foot}>
      <ActivityIndicator size="small" color={palette.accent} />
      <Text style={styles.footText}>
        Reading the menu…{since !== null && ` ${formatElapsed(now - since)}`}
      </Text>
    </View>
  )
}

function Failed() {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <View style={styles.foot}>
      <Icon name="alert-circle-outline" size={18} color={palette.textMuted} />
      <Text style={styles.footText}>Couldn&apos;t read the whole menu</Text>
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  content: { ...focusedContent, padding: 16, paddingBottom: 24 },
  extras: { marginTop: 16, marginBottom: 8, fontSize: 13, fontWeight: '600', color: palette.textMuted },
  alone: { marginTop: 30 },
  foot: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    paddingVertical: 20,
  },
  footText: { fontSize: 14, fontVariant: ['tabular-nums'], color: palette.textMuted },
}))
