import { router } from 'expo-router'
import { Fragment, type ReactNode } from 'react'
import { Pressable, Text, View } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { PageHeader } from '@/ui/PageHeader'

type Props = {
  /** The pages that lead here, and the page itself. */
  path: string[]
  /** The page has a title of its own, so the path only leads to it. */
  isAbove?: boolean
  /** At the right. */
  children?: ReactNode
}

/** The bar at the top of a page of the dictionary, which leads back to the pages above it. */
export const ListNavBar = ({ path, isAbove = false, children }: Props) =>
  path.length === 1 && !isAbove ? (
    <PageHeader title={path[0]}>{children}</PageHeader>
  ) : (
    <PageHeader title={null} field={<Crumbs path={path} isAbove={isAbove} />}>
      {children}
    </PageHeader>
  )

function Crumbs({ path, isAbove }: { path: string[]; isAbove: boolean }) {
  const palette = useTheme()
  const styles = useStyles()
  const here = isAbove ? path.length : path.length - 1
  return (
    <View style={styles.crumbs}>
      {path.map((page, i) => (
        <Fragment key={page}>
          {i > 0 && <Icon name="chevron-forward" size={14} color={palette.textFaint} />}
          {i === here ? (
            <Text role="heading" numberOfLines={1} style={styles.here}>
              {page}
            </Text>
          ) : (
            <Pressable
              role="link"
              aria-label={`Back to ${page}`}
              hitSlop={10}
              onPress={() => goBack(here - i)}
              style={({ pressed }) => pressed && styles.pressed}
            >
              <Text numberOfLines={1} style={styles.above}>
                {page}
              </Text>
            </Pressable>
          )}
        </Fragment>
      ))}
    </View>
  )
}

const goBack = (steps: number) => (steps === 1 ? router.back() : router.dismiss(steps))

const useStyles = makeStyles((palette) => ({
  crumbs: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 6 },
  here: { flexShrink: 1, fontSize: 18, fontWeight: '600', color: palette.text },
  above: { fontSize: 16, color: palette.accentText },
  pressed: { opacity: 0.5 },
}))
