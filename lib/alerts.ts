import { createStore, useStore } from './store'

type Answer = true | string | null

export type AlertRequest = {
  id: number
  title: string
  message: string
  mode: 'alert' | 'confirm' | 'prompt'
  confirmLabel?: string
  destructive?: boolean
  resolve: (answer: Answer) => void
}

// Shown one at a time, in the order raised: the first is on screen, or will be once there is one
const requests = createStore<readonly AlertRequest[]>([])
let raised = 0

export function showAlert(title: string, message: string): void {
  void raise({ mode: 'alert', title, message })
}

/** True when the main button was pressed, false however else the dialog was closed. */
export async function showConfirm(
  title: string,
  message: string,
  confirmLabel?: string,
  { destructive = false }: { destructive?: boolean } = {},
): Promise<boolean> {
  return (await raise({ mode: 'confirm', title, message, confirmLabel, destructive })) === true
}

/** Asks for a password: the text as typed, or null when the dialog was closed without one. */
export async function showPrompt(title: string, message: string): Promise<string | null> {
  const answer = await raise({ mode: 'prompt', title, message })
  return typeof answer === 'string' ? answer : null
}

export const useCurrentAlert = (): AlertRequest | undefined => useStore(requests)[0]
export const currentAlert = (): AlertRequest | undefined => requests.get()[0]

/** For the dialog, once it is gone from the screen: hands over the answer and makes room for the next. */
export function settleAlert(request: AlertRequest, answer: Answer): void {
  if (currentAlert() !== request) return
  request.resolve(answer)
  requests.set(requests.get().slice(1))
}

/** Two quick taps on a button would ask the same thing twice: the second time counts as closed without an answer. */
function raise(request: Omit<AlertRequest, 'id' | 'resolve'>): Promise<Answer> {
  const { title, message } = request
  if (requests.get().some((other) => other.title === title && other.message === message))
    return Promise.resolve(null)
  return new Promise((resolve) => requests.set([...requests.get(), { ...request, id: ++raised, resolve }]))
}
