import { Text, View } from 'react-native'
import { makeStyles } from '@/ui/make-styles'
import { PageHeader } from '@/ui/PageHeader'

/** Stands where a part of the app will be, and says so. */
export function ComingScreen({ title }: { title: string }) {
  const styles = useStyles()
  return (
    <View style={styles.screen}>
      <PageHeader title={title} />
      <View style={styles.middle}>
        <Text style={styles.text}>This part of kavlo isn’t here yet.</Text>
      </View>
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  screen: { flex: 1 },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 32 },
  text: { fontSize: 14, color: palette.textMuted },
}))
