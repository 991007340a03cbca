import { expect, test } from 'vitest'
import { currentAlert, settleAlert, showAlert, showConfirm, showPrompt } from './alerts'

test('requests wait their turn and each gets its own answer', async () => {
  const answers = Promise.all([
    showConfirm('Delete the deck?', ''),
    showConfirm('Clear the history?', ''),
    showPrompt('Remove the password?', ''),
    showPrompt('Unlink?', ''),
  ])
  showAlert('Copied', '')

  const shown: string[] = []
  for (const answer of [true, null, '  ', null, null] as const) {
    const request = currentAlert()!
    shown.push(request.title)
    settleAlert(request, answer)
    // a dialog that reports its end twice must not answer for the next one
    settleAlert(request, true)
  }
  expect(shown).toEqual([
    'Delete the deck?',
    'Clear the history?',
    'Remove the password?',
    'Unlink?',
    'Copied',
  ])
  expect(currentAlert()).toBeUndefined()
  expect(await answers).toEqual([true, false, '  ', null])
})

test('two quick taps ask once', async () => {
  const answers = Promise.all([showConfirm('Log out?', ''), showConfirm('Log out?', '')])
  settleAlert(currentAlert()!, true)
  expect(currentAlert()).toBeUndefined()
  expect(await answers).toEqual([true, false])
})
