import { isPassword, keepOnly, newCode, newPassword, setPassword, useCode, type Provider } from '../accounts'
import { refuse } from '../router'
import type { RouteModule } from '../stand-in'
import { providerEmail } from './sign-in'

/** The e-mail address, the password, and linked sign-ins. */
export const credentialRoutes: RouteModule = ({ accounts, mail }) => ({
  'POST /api/auth/verify/send': (call) => {
    const { account } = accounts.signedIn(call)
    if (account.isEmailVerified) return { alreadyVerified: true }
    return void mail(account.email, `Your code to verify your email is ${newCode(account, 'verify')}`)
  },
  'POST /api/auth/verify': (call) => {
    const { account } = accounts.signedIn(call)
    useCode(account, 'verify', call.body.code)
    account.isEmailVerified = true
  },
  'POST /api/auth/forgot-password': ({ body }) => {
    const account = accounts.byEmail(body.email)
    if (account) mail(account.email, `Your code to reset your password is ${newCode(account, 'reset')}`)
  },
  'POST /api/auth/reset-password': ({ body }) => {
    const account = accounts.byEmail(body.email)
    const password = newPassword(body.newPassword)
    useCode(account, 'reset', body.code)
    setPassword(account!, password)
    account!.sessions = []
  },
  'POST /api/auth/change-email/send': (call) => {
    const { account } = accounts.signedIn(call)
    const email = String(call.body.newEmail).trim().toLowerCase()
    if (account.password && !isPassword(account, call.body.password)) refuse(401, 'Incorrect password')
    if (accounts.byEmail(email)) refuse(409, 'An account with this email already exists')
    mail(email, `Your code to use this email with kavlo is ${newCode(account, 'change-email', email)}`)
  },
  'POST /api/auth/change-email/verify': (call) => {
    const { account } = accounts.signedIn(call)
    account.email = useCode(account, 'change-email', call.body.code)
    account.isEmailVerified = true
  },
  'POST /api/auth/change-password': (call) => {
    const { account } = accounts.signedIn(call)
    if (!isPassword(account, call.body.currentPassword)) refuse(401, 'Incorrect password')
    setPassword(account, call.body.newPassword)
    keepOnly(account, call.body.refreshToken)
  },
  'POST /api/auth/set-password': (call) => {
    const { account } = accounts.signedIn(call)
    if (account.password) refuse(400, 'This account has a password already')
    setPassword(account, call.body.newPassword)
  },
  'POST /api/auth/remove-password': (call) => {
    const { account } = accounts.signedIn(call)
    if (!isPassword(account, call.body.currentPassword)) refuse(401, 'Incorrect password')
    if (Object.keys(account.linked).length === 0) refuse(400, 'Link Google or Apple first')
    account.password = null
    account.sessions = []
  },
  'POST /api/auth/verify-password': (call) => {
    const { account } = accounts.signedIn(call)
    if (!isPassword(account, call.body.password)) refuse(401, 'Incorrect password')
  },
  'POST /api/auth/link/:provider': (call) => {
    const { account } = accounts.signedIn(call)
    const provider = call.params.provider as Provider
    const email = providerEmail(provider, call.body.idToken ?? call.body.identityToken)
    const owner = accounts.byProvider(provider, email)
    if (owner && owner !== account) refuse(409, 'That account is linked to another kavlo account')
    account.linked[provider] = email
    keepOnly(account, call.body.refreshToken)
  },
  'POST /api/auth/unlink/:provider': (call) => {
    const { account } = accounts.signedIn(call)
    if (account.password && !isPassword(account, call.body.password)) refuse(401, 'Incorrect password')
    const others = Object.keys(account.linked).filter((provider) => provider !== call.params.provider)
    if (!account.password && others.length === 0) refuse(400, 'This is your only way to sign in')
    delete account.linked[call.params.provider as Provider]
    keepOnly(account, call.body.refreshToken)
  },
})
