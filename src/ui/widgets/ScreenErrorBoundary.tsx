import {useNavigation} from '@react-navigation/native'
import {Component, type ErrorInfo, type ReactNode} from 'react'

import {JSExceptionHandler} from '#/core/failures/crash'
import {errorToLogEntry} from '#/core/logging/error-entry'
import {AppLogger} from '#/core/logging/typed-loggers'
import {t} from '#/i18n/translate'
import {FlexViewWithBackground} from '#/ui/layout/wraps'

import {ErrorComponent} from './ErrorComponent'

/** Keeps a screen that can't be drawn from taking the application with it, and leads back from there. */
export class ScreenErrorBoundary extends Component<{children: ReactNode}, {hasFailed: boolean}> {
  static getDerivedStateFromError = () => ({hasFailed: true})
  override state = {hasFailed: false}

  override componentDidCatch(error: Error, {componentStack}: ErrorInfo) {
    const debugInfo = {componentStack: componentStack ?? ''}
    AppLogger.error({action: 'UNEXPECTED_ERROR', error: errorToLogEntry(error), debugInfo})
    JSExceptionHandler(error)
  }

  override render() {
    return this.state.hasFailed ? <WayBack /> : this.props.children
  }
}

function WayBack() {
  const navigation = useNavigation()
  return (
    <FlexViewWithBackground>
      <ErrorComponent
        title={t('singlePageDownload.error.title')}
        description={t('errors.messages.M013')}
        actionLabel={t('errors.alerts.close')}
        onActionPress={() => navigation.goBack()}
      />
    </FlexViewWithBackground>
  )
}
