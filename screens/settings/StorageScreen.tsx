import { useFocusEffect } from 'expo-router'
import { useCallback, useEffect, useState, type ReactNode } from 'react'
import { Pressable, Text, View } from 'react-native'
import { showConfirm } from '@/lib/alerts'
import { cameraSearchSupported } from '@/lib/camera/support'
import type { StorageInfo } from '@/lib/camera/temp-pictures'
import { counted } from '@/lib/counted'
import { countStrokes } from '@/lib/database/strokes'
import { devWarn } from '@/lib/dev-log'
import { getDictionaryCount } from '@/lib/dictionary/lookup'
import { on } from '@/lib/events'
import { deleteAllScans, scanStorageInfo } from '@/lib/scan/store'
import {
  cacheCategories,
  clearCache,
  formatSize,
  otherFilesBytes,
  readSizes,
  sumUp,
  type StorageSizes,
} from '@/lib/storage-sizes'
import { useTheme } from '@/lib/theme/theme'
import { CardRows, wholeRow } from '@/ui/Card'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { ScrollPage } from '@/ui/ScrollPage'
import { SectionTitle } from '@/ui/SectionTitle'
import { GroupAction, ValueRow } from './parts'

export function StorageScreen() {
  const { sizes, scans, refresh } = useSizes()
  return (
    <ScrollPage title="Storage & Data" gap={24}>
      <AppData sizes={sizes} scans={scans} />
      <Scans scans={scans} />
      {sizes && (sizes.recent.count > 0 || cameraSearchSupported()) && (
        <Group title="Camera search" note="Kept on this phone for 30 days. Clear them in camera search.">
          <ValueRow label="Recent pictures" value={countAndSize(sizes.recent)} />
        </Group>
      )}
      {sizes && <Cache sizes={sizes} onCleared={refresh} />}
    </ScrollPage>
  )
}

/** The sizes take a while, so they come after the screen is drawn. They are read anew whenever it is looked at. */
function useSizes() {
  const [sizes, setSizes] = useState<StorageSizes>()
  const [scans, setScans] = useState(scanStorageInfo)
  const refresh = useCallback(
    () => readSizes().then(setSizes, (error) => devWarn('storage: reading sizes failed', error)),
    [],
  )
  useFocusEffect(useCallback(() => void refresh(), [refresh]))
  useEffect(
    () =>
      on('scans-changed', () => {
        setScans(scanStorageInfo())
        void refresh()
      }),
    [refresh],
  )
  return { sizes, scans, refresh }
}

const countAndSize = ({ count, bytes }: StorageInfo) => `${count} · ${formatSize(bytes)}`
const filesAndSize = ({ count, bytes }: StorageInfo) => `${count} files · ${formatSize(bytes)}`

function readStrokeCount(): number {
  try {
    return countStrokes()
  } catch (error) {
    devWarn('storage: stroke count failed', error)
    return 0
  }
}

function AppData({ sizes, scans }: { sizes?: StorageSizes; scans: StorageInfo }) {
  const [entries] = useState(getDictionaryCount)
  const [strokes] = useState(readStrokeCount)
  const other = sizes ? otherFilesBytes(sizes, scans) : null
  return (
    <Group title="App data" note="Other files hold fonts, handwriting and network data.">
      <ValueRow label="Dictionary" value={`${entries.toLocaleString()} entries`} />
      <ValueRow label="Stroke orders" value={`${strokes.toLocaleString()} characters`} />
      <ValueRow label="Database" value={sizes && formatSize(sizes.database)} />
      <ValueRow label="Other files" value={other !== null && formatSize(other)} />
      <ValueRow isTotal label="Total" value={sizes && formatSize(sizes.database + (other ?? 0))} />
    </Group>
  )
}

function Scans({ scans }: { scans: StorageInfo }) {
  const deleteAll = async () => {
    const isSure = await showConfirm(
      'Delete all scans?',
      `All ${counted(scans.count, 'scan')} and their photos will be removed from this phone. Your gallery isn't touched.`,
      'Delete',
      { destructive: true },
    )
    if (isSure) deleteAllScans()
  }
  return (
    <Group
      title="Scans"
      note="Kept on this phone only. Your gallery isn't touched."
      action={
        scans.count > 0 && <GroupAction title="Delete all" label="Delete all scans" onPress={deleteAll} />
      }
    >
      <ValueRow label="Photos" value={countAndSize(scans)} />
    </Group>
  )
}

function Cache({ sizes, onCleared }: { sizes: StorageSizes; onCleared: () => Promise<void> }) {
  const palette = useTheme()
  const styles = useStyles()
  const [isBusy, setBusy] = useState(false)
  const [isExpanded, setExpanded] = useState(false)
  const categories = cacheCategories(sizes).filter(({ count }) => count > 0)
  const total = sumUp(cacheCategories(sizes))
  const canExpand = categories.length > 0

  const clear = async () => {
    const isSure = await showConfirm(
      'Clear Cache',
      'Downloaded audio, photos and temporary pictures will be removed. Audio and photos download again when you need them.',
      'Clear',
      { destructive: true },
    )
    if (!isSure) return
    setBusy(true)
    try {
      await clearCache()
      await onCleared()
    } finally {
      setBusy(false)
    }
  }
  return (
    <Group
      title="Cache"
      note="Audio and photos you open are saved, so they work offline."
      action={
        (total.bytes > 0 || isBusy) && (
          <GroupAction title="Clear" label="Clear cache" isBusy={isBusy} onPress={clear} />
        )
      }
    >
      <Pressable
        role={canExpand ? 'button' : undefined}
        aria-expanded={canExpand ? isExpanded : undefined}
        disabled={!canExpand}
        onPress={() => setExpanded(!isExpanded)}
        style={({ pressed }) => [wholeRow, pressed && styles.pressed]}
      >
        <ValueRow
          label="Audio and photos"
          value={
            <>
              {filesAndSize(total)}
              {canExpand && '\u00A0'}
              {canExpand && (
                <Icon name={isExpanded ? 'chevron-up' : 'chevron-down'} size={14} color={palette.textMuted} />
              )}
            </>
          }
        />
      </Pressable>
      {isExpanded &&
        categories.map(({ label, ...info }) => (
          <ValueRow key={label} label={label} value={filesAndSize(info)} />
        ))}
    </Group>
  )
}

type GroupProps = { title: string; note: string; action?: ReactNode; children: ReactNode }

function Group({ title, note, action, children }: GroupProps) {
  const styles = useStyles()
  return (
    <View>
      <SectionTitle title={title} right={action} />
      <CardRows>{children}</CardRows>
      <Text style={styles.note}>{note}</Text>
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  note: { marginTop: 8, marginLeft: 4, fontSize: 12, color: palette.textMuted },
  pressed: { opacity: 0.7 },
}))
