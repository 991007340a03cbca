import { isPassword, type Account } from '../accounts'
import { refuse } from '../router'
import type { RouteModule } from '../stand-in'
import { studyStores } from './sync'

/** The account itself: its picture, and the ends of what it holds. */
export const accountRoutes: RouteModule = ({ accounts, keep }) => {
  const studies = studyStores(keep)
  const confirm = (account: Account, password: unknown) => {
    if (account.password && !isPassword(account, password)) refuse(401, 'Incorrect password')
  }
  return {
    'POST /api/auth/avatar': (call) => {
      accounts.signedIn(call).account.avatar = String(call.body.avatar)
    },
    'POST /api/auth/clear-progress': (call) => {
      const { account } = accounts.signedIn(call)
      confirm(account, call.body.password)
      delete studies[account.id]
    },
    'DELETE /api/auth/me': (call) => {
      const { account } = accounts.signedIn(call)
      confirm(account, call.body.password)
      accounts.remove(account)
      delete studies[account.id]
    },
  }
}
