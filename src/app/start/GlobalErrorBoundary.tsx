import {Component, type ErrorInfo, type ReactNode} from 'react'
import {StyleSheet, Text, View} from 'react-native'

import type {WithUserInfo} from '#/backend/user/user-info-state'
import {selectIsDeveloper, selectIsTechnical} from '#/backend/user/user-selectors'
import {JSExceptionHandler} from '#/core/crash'
import {getLogger} from '#/core/logging/logger'
import {Store} from '#/core/store/store'

const logger = getLogger('GLOBAL_ERROR_BOUNDARY')

/** After this many failures in a row drawing again is no way out. */
const ENOUGH = 2
/** Failures that lie further apart have nothing to do with each other. */
const IN_A_ROW = 10_000

/** Readers get another try when a component fails to draw; who looks for faults gets to see that there was one. */
export class GlobalErrorBoundary extends Component<{children: ReactNode}, {failures: number}> {
  override state = {failures: 0}
  private lastFailure = 0

  override componentDidCatch(error: Error, {componentStack}: ErrorInfo) {
    const isInARow = Date.now() - this.lastFailure < IN_A_ROW
    this.lastFailure = Date.now()
    this.setState(({failures}) => ({failures: isInARow ? failures + 1 : 1}))
    logger.error({
      action: 'GlobalErrorBoundary',
      error: {message: error.message, type: 'GlobalErrorBoundary', stackTrace: error.stack},
      debugInfo: {componentStack: componentStack ?? ''},
    })
    JSExceptionHandler(error)
  }

  override render() {
    const {failures} = this.state
    if (failures >= ENOUGH || (failures > 0 && looksForFaults())) {
      return (
        <View style={styles.page}>
          <Text style={styles.text}>Something went wrong.</Text>
        </View>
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
