import { useState } from 'react'
import { Text, View } from 'react-native'
import { getAppVariant } from '@/lib/app-version'
import { Card } from '@/ui/Card'
import { makeStyles } from '@/ui/make-styles'
import { ScrollPage } from '@/ui/ScrollPage'

type Release = { version: string; date: string; changes: string[]; prerelease?: boolean }

/** Newest first. Only those who try the app out hear of what was tried out. */
function readReleases(): Release[] {
  // here, so that the app's start doesn't wait for it
  const releases = require('@/content/whats-new.json') as Release[]
  return getAppVariant() === 'production' ? releases.filter(({ prerelease }) => !prerelease) : releases
}

export function WhatsNewScreen() {
  const styles = useStyles()
  const [releases] = useState(readReleases)
  return (
    <ScrollPage title="What's New" isText>
      {releases.map(({ version, date, changes, prerelease }) => (
        <Card key={version} style={styles.release}>
          <View style={styles.top}>
            <Text role="heading" aria-level={2} style={styles.version}>
              v{version}
            </Text>
            {prerelease && <Text style={styles.preview}>PREVIEW</Text>}
            <Text style={styles.date}>{date}</Text>
          </View>
          {changes.map((change) => (
            <View key={change} style={styles.change}>
              <Text style={styles.bullet}>•</Text>
              <Text style={styles.text}>{change}</Text>
            </View>
          ))}
        </Card>
      ))}
    </ScrollPage>
  )
}

const useStyles = makeStyles((palette) => ({
  release: { gap: 4 },
  top: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8, marginBottom: 6 },
  version: { fontSize: 16, fontWeight: '700', color: palette.text },
  preview: {
    paddingVertical: 1,
    paddingHorizontal: 6,
    borderRadius: 6,
    borderWidth: 1,
    borderColor: palette.accent,
    fontSize: 11,
    fontWeight: '700',
    color: palette.accentText,
    backgroundColor: palette.accentDim,
  },
  date: { marginLeft: 'auto', fontSize: 12, color: palette.textMuted },
  change: { flexDirection: 'row', gap: 6 },
  bullet: { width: 12, fontSize: 14, lineHeight: 20, textAlign: 'center', color: palette.textMuted },
  text: { flex: 1, fontSize: 14, lineHeight: 20, color: palette.textSecondary },
}))
