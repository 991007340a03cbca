import { useReducer, useState, type ReactNode } from 'react'
import { Text, View } from 'react-native'
import { showAlert } from '@/lib/alerts'
import { initAudioManifest } from '@/lib/audio/manifest'
import { clearDevLogs, devWarn, getDevLogs } from '@/lib/dev-log'
import { diagnosticsText, readDiagnostics, shortDevice } from '@/lib/diagnostics'
import { useAuth } from '@/lib/server/auth'
import { useNetwork } from '@/lib/server/network'
import { resetFirstRun } from '@/lib/start-up/first-run'
import { MONOSPACE } from '@/platform/monospace'
import { Card } from '@/ui/Card'
import { makeStyles } from '@/ui/make-styles'
import { PrimaryButton } from '@/ui/PrimaryButton'
import { ScrollPage } from '@/ui/ScrollPage'
import { SectionTitle } from '@/ui/SectionTitle'
import { copyText } from '@/ui/use-copy'
import { GroupAction } from './parts'

const NETWORK_MARKS = { online: '🟢', offline: '🔴', 'server-down': '🟡' }

/** Reads everything again whenever it is drawn. */
export function DevToolsScreen() {
  const styles = useStyles()
  const { status } = useNetwork()
  const { user } = useAuth()
  const [isRefreshing, setRefreshing] = useState(false)
  const [isDeviceWhole, setDeviceWhole] = useState(false)
  const [, redraw] = useReducer((draws: number) => draws + 1, 0)
  const figures = readDiagnostics()
  const device = isDeviceWhole ? figures.device : shortDevice(figures.device)
  const logs = getDevLogs()

  const refreshManifest = async () => {
    setRefreshing(true)
    try {
      await initAudioManifest(true)
    } catch (error) {
      devWarn('Force refresh failed', error)
    }
    setRefreshing(false)
  }
  const copyAll = async () => {
    if (await copyText(diagnosticsText(figures, { network: status, user, device })))
      showAlert('Copied', 'Debug info and logs copied to clipboard.')
  }
  const clearLogs = () => {
    clearDevLogs()
    redraw()
  }
  const resetTips = () => {
    resetFirstRun()
    showAlert(
      'First-run tips are back',
      'Home and Flashcards show them again. Clear Recent to see the words to try.',
    )
  }
  return (
    <ScrollPage title="Dev Tools" gap={20}>
      <Group title="App">
        <Line label="Version" value={figures.version} />
        <Line label="API" value={figures.api} />
        <Line label="Network" value={`${NETWORK_MARKS[status]} ${status}`} />
        <Line label="Schema" value={`v${figures.schema}`} />
        <Line
          label="Device"
          value={device}
          selectable={isDeviceWhole}
          onPress={() => setDeviceWhole(!isDeviceWhole)}
        />
        <Line
          label="User"
          value={`${user?.email ?? 'Not logged in'}${user?.tier ? ` (${user.tier})` : ''}`}
        />
      </Group>
      <Group title="Data">
        <Line
          label="Dictionary"
          value={`${figures.entries.toLocaleString()} entries (${figures.dictionary})`}
        />
        <Line label="Strokes" value={`${figures.strokes.toLocaleString()} characters`} />
        <Line label="DB size" value={figures.database} />
      </Group>
      <Group
        title="Audio Manifest"
        action={
          <GroupAction
            title="Force Refresh"
            busyTitle="Refreshing..."
            isBusy={isRefreshing}
            onPress={refreshManifest}
          />
        }
      >
        <Line label="Words" value={figures.manifestWords.toLocaleString()} />
        <Line label="Examples" value={figures.manifestExamples.toLocaleString()} />
        <Line label="Fetched" value={figures.manifestFetched} />
        <Line label="ETag" value={figures.manifestEtag} selectable />
      </Group>
      <View style={styles.buttons}>
        <PrimaryButton title="Copy All" onPress={copyAll} style={styles.button} />
        <PrimaryButton title="Clear Logs" tone="plain" onPress={clearLogs} style={styles.button} />
      </View>
      <PrimaryButton title="Reset first-run tips" tone="plain" onPress={resetTips} />
      <Group title={`Logs (${logs.length})`}>
        {logs.length === 0 && <Text style={styles.line}>No logs yet.</Text>}
        {logs.map(({ time, level, message }, i) => (
          <Text key={logs.length - i} selectable style={[styles.line, styles[level]]}>
            <Text style={styles.time}>{time}</Text> {message}
          </Text>
        ))}
      </Group>
    </ScrollPage>
  )
}

function Group({ title, action, children }: { title: string; action?: ReactNode; children: ReactNode }) {
  const styles = useStyles()
  return (
    <View>
      <SectionTitle title={title} right={action} />
      <Card style={styles.card}>{children}</Card>
    </View>
  )
}

const LABEL_LENGTH = 11

type LineProps = { label: string; value: string; selectable?: boolean; onPress?: () => void }

function Line({ label, value, selectable, onPress }: LineProps) {
  const styles = useStyles()
  return (
    <Text role={onPress && 'button'} selectable={selectable} onPress={onPress} style={styles.line}>
      {label.padEnd(LABEL_LENGTH)}
      {value}
    </Text>
  )
}

const useStyles = makeStyles((palette) => ({
  card: { gap: 6 },
  line: { fontFamily: MONOSPACE, fontSize: 12, lineHeight: 17, color: palette.text },
  time: { color: palette.textMuted },
  info: { color: palette.textSecondary },
  warn: { color: palette.warning },
  error: { color: palette.danger },
  buttons: { flexDirection: 'row', gap: 12 },
  button: { flex: 1 },
}))
