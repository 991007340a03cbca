import { router } from 'expo-router'
import { Component, type ReactNode } from 'react'
import { View } from 'react-native'
import { devError } from '@/lib/dev-log'
import { EmptyState } from './EmptyState'
import { makeStyles } from './make-styles'
import { PrimaryButton } from './PrimaryButton'

type Props = {
  /** What is shown. With something else in its place there is a new try. */
  what: string
  /** Another way to be rid of what can't be drawn. */
  wayOut?: ReactNode
  children: ReactNode
}
type State = { failed?: string }

/** A page that throws while it draws takes nothing else with it. */
export class ErrorBoundary extends Component<Props, State> {
  state: State = {}

  static getDerivedStateFromProps({ what }: Props, { failed }: State): State | null {
    return failed === undefined || failed === what ? null : { failed: undefined }
  }

  componentDidCatch(error: unknown): void {
    devError('a page could not be drawn', error)
    this.setState({ failed: this.props.what })
  }

  render() {
    if (this.state.failed === undefined) return this.props.children
    return <Failed onRetry={() => this.setState({ failed: undefined })} wayOut={this.props.wayOut} />
  }
}

function Failed({ onRetry, wayOut }: { onRetry: () => void; wayOut: ReactNode }) {
  const styles = useStyles()
  return (
    <View style={styles.page}>
      <EmptyState
        icon="alert-circle-outline"
        title="Something went wrong"
        text="This page can't be shown. What you have learned is safe."
      />
      <PrimaryButton title="Try again" onPress={onRetry} />
      {wayOut}
      {router.canDismiss() && <PrimaryButton tone="plain" title="Back" onPress={() => router.back()} />}
    </View>
  )
}

const useStyles = makeStyles(() => ({
  page: {
    flex: 1,
    alignSelf: 'center',
    justifyContent: 'center',
    gap: 12,
    padding: 24,
    width: '100%',
    maxWidth: 420,
  },
}))
