import {Component, type ErrorInfo, type ReactNode} from 'react'
import {Pressable, StyleSheet, Text} from 'react-native'

import type {WithUserInfo} from '#/backend/user/user-info-state'
import {selectIsDeveloper, selectIsTechnical} from '#/backend/user/user-selectors'
import {JSExceptionHandler} from '#/core/failures/crash'
import {getLogger} from '#/core/logging/logger'
import {setStateAside} from '#/core/store/create-store'
import {Store} from '#/core/store/store'

import {createFailureRecord, ENOUGH} from './failure-record'

const logger = getLogger('GLOBAL_ERROR_BOUNDARY')

interface State {
  failures: number
  /** Nothing is drawn while the stored state is set aside. */
  isStartingAnew?: boolean
}

/**
 * Readers get another try when a component fails to draw; who looks for faults gets to see that there was one. With a
 * stored state that doesn't even let the first screen stand, the application starts anew.
 */
export class GlobalErrorBoundary extends Component<{children: ReactNode}, State> {
  override state: State = {failures: 0}
  private record = createFailureRecord()

  override componentDidCatch(error: Error, {componentStack}: ErrorInfo) {
    logger.error({
      action: 'GlobalErrorBoundary',
      error: {message: error.message, type: 'GlobalErrorBoundary', stackTrace: error.stack},
      debugInfo: {componentStack: componentStack ?? ''},
    })
    JSExceptionHandler(error)
    const {failures, isStateToBlame} = this.record.add()
    this.setState({failures, isStartingAnew: isStateToBlame})
    if (isStateToBlame) void setStateAside().then(this.drawAgain)
  }

  private drawAgain = () => this.setState({failures: 0, isStartingAnew: false})

  override render() {
    const {failures, isStartingAnew} = this.state
    if (isStartingAnew) return null
    if (failures >= ENOUGH || (failures > 0 && looksForFaults())) {
      return (
        <Pressable style={styles.page} role="button" onPress={this.drawAgain}>
          <Text style={styles.text}>Something went wrong.</Text>
        </Pressable>
      )
    }
    return this.props.children
  }
}

function looksForFaults() {
  const state = Store.getState<WithUserInfo>()
  return !!state?.userInfo && (selectIsDeveloper(state) || selectIsTechnical(state))
}

const styles = StyleSheet.create({
  page: {flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: '#ffffff'},
  text: {fontSize: 20, color: '#000000', textAlign: 'center'},
})
