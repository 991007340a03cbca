import { useEffect, useState } from 'react'
import { Text, View } from 'react-native'
import { readAssetTextOnce } from '@/lib/database/asset-text'
import { devWarn } from '@/lib/dev-log'
import { MAP_ENGINE_LICENCES } from '@/platform/map-licences'
import { makeStyles } from '@/ui/make-styles'
import { ScrollPage } from '@/ui/ScrollPage'

/** Where the map comes from, and the licences of what draws it. */
export function MapLicencesScreen() {
  return (
    <ScrollPage isText title="Map licences" gap={24}>
      <Source
        name="Natural Earth"
        text="The map's land, borders, rivers, lakes, relief and many of its names are made with Natural Earth. All Natural Earth map data is in the public domain."
      />
      {MAP_ENGINE_LICENCES.map((engine) => (
        <Source key={engine.name} {...engine} />
      ))}
    </ScrollPage>
  )
}

function Source({ name, text, file }: { name: string; text: string; file?: number | string }) {
  const styles = useStyles()
  const [licence, setLicence] = useState('')
  useEffect(() => {
    if (file === undefined) return
    readAssetTextOnce(file, name).then(setLicence, (error) => devWarn(`map licences: ${name}`, error))
  }, [file, name])
  return (
    <View style={styles.source}>
      <Text role="heading" style={styles.name}>
        {name}
      </Text>
      <Text style={styles.text}>{text}</Text>
      {licence !== '' && <Text style={styles.licence}>{licence}</Text>}
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  source: { gap: 8 },
  name: { fontSize: 16, fontWeight: '700', color: palette.text },
  text: { fontSize: 14, lineHeight: 20, color: palette.textSecondary },
  licence: { fontSize: 12, lineHeight: 18, color: palette.textMuted },
}))
