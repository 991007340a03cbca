import { router, type Href } from 'expo-router'
import { Fragment, type ReactNode } from 'react'
import { Pressable, Text, View } from 'react-native'
import { hskLabel } from '@/lib/hsk/labels'
import { useTheme } from '@/lib/theme/theme'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { PageHeader } from '@/ui/PageHeader'

/** A page that leads to this one. */
type Above = { title: string; address: string }

export const levelPage = (level: number): Above => ({
  title: hskLabel(level),
  address: `/hsk?level=${level}`,
})

type Props = {
  above?: Above[]
  /** Left out where the page has a title of its own. */
  title?: string
  /** At the right. */
  children?: ReactNode
}

/** The bar at the top of a page of the dictionary, which leads back to the pages above it. */
export const ListNavBar = ({ above, title, children }: Props) =>
  above ? (
    <PageHeader title={null} field={<Crumbs above={above} title={title} />}>
      {children}
    </PageHeader>
  ) : (
    <PageHeader title={title}>{children}</PageHeader>
  )

function Crumbs({ above, title }: { above: Above[]; title?: string }) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <View style={styles.crumbs}>
      {above.map((page, i) => (
        <Fragment key={page.address}>
          {i > 0 && <Icon name="chevron-forward" size={14} color={palette.textFaint} />}
          <Pressable
            role="link"
            aria-label={`Back to ${page.title}`}
            hitSlop={10}
            // a page that was opened by its address doesn't stand on the one above it
            onPress={() => router.dismissTo(page.address as Href)}
            style={({ pressed }) => pressed && styles.pressed}
          >
            <Text numberOfLines={1} style={styles.above}>
              {page.title}
            </Text>
          </Pressable>
        </Fragment>
      ))}
      {title && (
        <>
          <Icon name="chevron-forward" size={14} color={palette.textFaint} />
          <Text role="heading" numberOfLines={1} style={styles.here}>
            {title}
          </Text>
        </>
      )}
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  crumbs: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 6 },
  here: { flexShrink: 1, fontSize: 18, fontWeight: '600', color: palette.text },
  above: { fontSize: 16, color: palette.accentText },
  pressed: { opacity: 0.5 },
}))
