import { useEffect, useMemo } from 'react'
import { createStore, useStore } from '@/lib/store'
import { isAppActive, onAppActive } from '@/platform/app-state'
import { hasServer } from './origins'
import { probeRound, type NetworkStatus } from './probes'

export type { NetworkStatus } from './probes'

export type NetworkState = {
  status: NetworkStatus
  isOnline: boolean
  /** There is no internet, or this build knows no server. */
  isOffline: boolean
  /** There is internet, but the server doesn't answer. */
  isServerDown: boolean
  refresh: () => Promise<NetworkStatus>
}

const POLL_ONLINE_MS = 15_000
const POLL_OTHERWISE_MS = 5_000

const lastStatus = createStore<NetworkStatus>(hasServer() ? 'online' : 'offline')

/** What the last check found, without a request. */
export const getCachedNetworkStatus = lastStatus.get
export const subscribeNetworkStatus = (listener: (status: NetworkStatus) => void): (() => void) =>
  lastStatus.subscribe(() => listener(lastStatus.get()))

/** For screens that follow the status but don't need it fresh. */
export const useNetworkStatus = () => useStore(lastStatus)

let check: Promise<NetworkStatus> | undefined

/** Asks the server now. Callers meanwhile share the answer. */
export function checkNetwork(): Promise<NetworkStatus> {
  if (!hasServer()) return Promise.resolve('offline')
  check ??= lookTwiceBeforeADrop().finally(() => (check = undefined))
  return check
}

async function lookTwiceBeforeADrop(): Promise<NetworkStatus> {
  let status = await probeRound()
  if (status !== 'online' && lastStatus.get() === 'online') status = await probeRound()
  lastStatus.set(status)
  return status
}

/** For screens that need the server: keeps the status fresh while they are there. */
export function useNetwork(): NetworkState {
  const status = useNetworkStatus()
  useEffect(keepChecking, [])
  return useMemo(
    () => ({
      status,
      isOnline: status === 'online',
      isOffline: status === 'offline',
      isServerDown: status === 'server-down',
      refresh: checkNetwork,
    }),
    [status],
  )
}

let holders = 0
let timer: ReturnType<typeof setTimeout> | undefined

function keepChecking(): () => void {
  holders++
  void checkAgain()
  return () => {
    if (--holders === 0) clearTimeout(timer)
  }
}

async function checkAgain(): Promise<void> {
  clearTimeout(timer)
  if (!hasServer() || !isAppActive()) return
  await checkNetwork()
  clearTimeout(timer)
  if (holders === 0) return
  timer = setTimeout(checkAgain, lastStatus.get() === 'online' ? POLL_ONLINE_MS : POLL_OTHERWISE_MS)
}

onAppActive(() => {
  if (holders > 0) void checkAgain()
})
