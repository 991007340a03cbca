import { useRef, useState } from 'react'
import { Pressable, ScrollView, Text, View } from 'react-native'
import { getAppVariant, getAppVersion, getVersionLabel } from '@/lib/app-version'
import { DISCORD_URL, PRIVACY_URL, SUPPORT_EMAIL, TERMS_URL, WEBSITE } from '@/lib/build-settings'
import { useAuth, type AuthUser } from '@/lib/server/auth'
import { ActionRow } from '@/ui/ActionRow'
import type { IconName } from '@/ui/Icon'
import { KavloAvatar } from '@/ui/KavloAvatar'
import { focusedContent } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { openPage } from '@/ui/open-page'
import { PageHeader } from '@/ui/PageHeader'
import { SectionTitle } from '@/ui/SectionTitle'
import { CreditsSheet } from './CreditsSheet'

const PAGES = [
  { path: '/preferences', label: 'Preferences', icon: 'options-outline' },
  { path: '/storage', label: 'Storage & Data', icon: 'folder-outline' },
  { path: '/stats', label: 'Stats', icon: 'bar-chart-outline' },
  { path: '/whats-new', label: "What's New", icon: 'sparkles-outline' },
] as const

export type MenuPath = (typeof PAGES)[number]['path'] | '/account' | '/auth' | '/devtools'

const mailTo = (subject: string) =>
  SUPPORT_EMAIL &&
  `mailto:${SUPPORT_EMAIL}?subject=${encodeURIComponent(`${subject} (${getVersionLabel()})`)}`

const LINKS: { label: string; icon: IconName; url: string }[] = [
  { label: `Visit ${WEBSITE.replace(/^https?:\/\//, '')}`, icon: 'globe-outline', url: WEBSITE },
  { label: 'Join Discord', icon: 'logo-discord', url: DISCORD_URL },
  { label: 'Report a Bug', icon: 'bug-outline', url: mailTo('Bug Report') },
  { label: 'Suggest a Feature', icon: 'bulb-outline', url: mailTo('Suggestion') },
]

type Props = {
  navigate: (path: MenuPath) => void
  /** The page that is shown beside the menu. */
  activePath?: string
  showAccountButton?: boolean
}

export function SettingsMenu({ navigate, activePath, showAccountButton = true }: Props) {
  const styles = useStyles()
  const { user } = useAuth()
  const [creditsShown, showCredits] = useState(false)
  return (
    <View style={styles.menu}>
      <PageHeader title="Settings" icon="settings-outline">
        {showAccountButton && <AccountButton user={user} navigate={navigate} />}
      </PageHeader>
      <ScrollView contentContainerStyle={styles.content}>
        <View>
          <SectionTitle title="General" />
          <View style={styles.rows}>
            {PAGES.map(({ path, label, icon }) => (
              <ActionRow
                key={path}
                label={label}
                icon={icon}
                note={path === '/whats-new' ? `v${getAppVersion()}` : undefined}
                selected={path === activePath}
                onPress={() => navigate(path)}
              />
            ))}
          </View>
        </View>
        <View>
          <SectionTitle title="About" />
          <View style={styles.rows}>
            {LINKS.filter(({ url }) => url).map(({ label, icon, url }) => (
              <ActionRow key={label} isLink label={label} icon={icon} onPress={() => openPage(url)} />
            ))}
            <ActionRow
              label="Credits & Licenses"
              icon="document-text-outline"
              onPress={() => showCredits(true)}
            />
          </View>
        </View>
        <Footer openDevTools={() => navigate('/devtools')} />
      </ScrollView>
      <CreditsSheet visible={creditsShown} onClose={() => showCredits(false)} />
    </View>
  )
}

type AccountButtonProps = { user: AuthUser | null; navigate: Props['navigate'] }

function AccountButton({ user, navigate }: AccountButtonProps) {
  const styles = useStyles()
  return (
    <Pressable
      role="button"
      hitSlop={8}
      onPress={() => navigate(user ? '/account' : '/auth')}
      style={({ pressed }) => [user ? styles.account : styles.signIn, pressed && styles.pressed]}
    >
      {user && <KavloAvatar user={user} size={30} />}
      <Text style={user ? styles.accountText : styles.signInText}>
        {user ? 'Account' : 'Log in / Sign up'}
      </Text>
    </Pressable>
  )
}

const TAPS_TO_DEV_TOOLS = 5

function Footer({ openDevTools }: { openDevTools: () => void }) {
  const styles = useStyles()
  const taps = useRef(0)
  const variant = getAppVariant()
  const countTap = () => {
    taps.current = (taps.current + 1) % TAPS_TO_DEV_TOOLS
    if (taps.current === 0) openDevTools()
  }
  return (
    <View style={styles.footer}>
      <Text onPress={countTap} style={styles.footerText}>
        kavlo v{getAppVersion()}
        {variant !== 'production' && <Text style={styles.variant}> ({variant})</Text>}
      </Text>
      <View style={styles.footerLinks}>
        {TERMS_URL !== '' && <FooterLink label="Terms" url={TERMS_URL} />}
        {PRIVACY_URL !== '' && <FooterLink label="Privacy Policy" url={PRIVACY_URL} />}
      </View>
    </View>
  )
}

function FooterLink({ label, url }: { label: string; url: string }) {
  const styles = useStyles()
  return (
    <Text role="link" onPress={() => openPage(url)} style={styles.footerText}>
      {label}
    </Text>
  )
}

const useStyles = makeStyles((palette) => ({
  menu: { flex: 1 },
  content: { ...focusedContent, flexGrow: 1, gap: 24, padding: 16 },
  rows: { gap: 8 },
  pressed: { opacity: 0.7 },
  account: { flexDirection: 'row', alignItems: 'center', gap: 8, marginRight: 8 },
  accountText: { fontSize: 14, fontWeight: '600', color: palette.text },
  signIn: {
    marginRight: 8,
    paddingVertical: 7,
    paddingHorizontal: 14,
    borderRadius: 18,
    borderWidth: 1,
    borderColor: palette.tint('accent', 0.4),
    backgroundColor: palette.tint('accent', 0.2),
  },
  signInText: { fontSize: 13, fontWeight: '600', color: palette.accentText },
  footer: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    gap: 12,
    marginTop: 'auto',
    paddingTop: 8,
  },
  footerLinks: { flexDirection: 'row', gap: 16 },
  footerText: { fontSize: 12, color: palette.textMuted },
  variant: { color: palette.accentText },
}))
