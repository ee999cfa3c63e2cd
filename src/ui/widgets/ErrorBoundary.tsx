import {Component, type ErrorInfo, type ReactNode} from 'react'

import {EConnectivityChangeStatus} from '#/backend/connectivity/connectivity-change'
import {ConnectivityListener} from '#/backend/connectivity/connectivity-listener'
import {JSExceptionHandler} from '#/core/failures/crash'
import {errorToLogEntry} from '#/core/logging/error-entry'
import {AppLogger} from '#/core/logging/typed-loggers'

interface Props {
  children: ReactNode
  /** Props of the children. If the children could not be rendered, they are rendered again when one of these props changes. */
  resetProps?: object
  /** Renders the replacement for the children. Without it, nothing is rendered. */
  renderError?: (error: unknown, retry: () => void) => ReactNode
}

interface State {
  failure?: {error: unknown}
}

/**
 * An error boundary: after a rendering error, only its children are removed, not the whole app. They are rendered again when the
 * internet connection returns, because missing code may then load.
 */
export class ErrorBoundary extends Component<Props, State> {
  static getDerivedStateFromError = (error: unknown): State => ({failure: {error}})
  override state: State = {}
  private stopListening?: () => void

  override componentDidMount() {
    this.stopListening = ConnectivityListener.addConnectionStatusChangedListener(status => {
      if (status === EConnectivityChangeStatus.RECONNECTED) this.retry()
    })
  }

  override componentWillUnmount() {
    this.stopListening?.()
  }

  override componentDidUpdate({resetProps}: Props, {failure}: State) {
    if (failure && !isSame(resetProps, this.props.resetProps)) this.retry()
  }

  override componentDidCatch(error: Error, {componentStack}: ErrorInfo) {
    const debugInfo = {componentStack: componentStack ?? ''}
    AppLogger.error({action: 'UNEXPECTED_ERROR', error: errorToLogEntry(error), debugInfo})
    // Sends the error to the crash reporting service.
    JSExceptionHandler(error)
  }

  private retry = () => this.state.failure && this.setState({failure: undefined})

  override render() {
    const {children, renderError} = this.props
    const {failure} = this.state
    return failure ? renderError?.(failure.error, this.retry) : children
  }
}

const isSame = (previousProps: object = {}, props: object = {}) =>
  Object.entries(props).every(([name, value]) => (previousProps as Record<string, unknown>)[name] === value)
