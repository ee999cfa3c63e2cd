import type {ReactNode} from 'react'
import {SafeAreaInsetsContext} from 'react-native-safe-area-context'

const noInsets = {top: 0, bottom: 0, left: 0, right: 0}

/** For content in the middle of the screen, which the system bars never cover: sets all safe area insets to 0. */
export const WithoutInsets = ({children}: {children: ReactNode}) => (
  <SafeAreaInsetsContext value={noInsets}>{children}</SafeAreaInsetsContext>
)
