import type {ReactNode} from 'react'
import {SafeAreaInsetsContext} from 'react-native-safe-area-context'

const noInsets = {top: 0, bottom: 0, left: 0, right: 0}

/** For what stands in the middle of the screen: the system's bars lie beside it, not over it. */
export const WithoutInsets = ({children}: {children: ReactNode}) => (
  <SafeAreaInsetsContext value={noInsets}>{children}</SafeAreaInsetsContext>
)
