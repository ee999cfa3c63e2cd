import '@expo/metro-runtime'

import {createTimer} from '#/core/logging/timers'

createTimer('STARTUP', 'STARTUP')

// These modules are imported after the startup timer has started, because the measured time must include their loading time.
// `expo` must be first, because it adds support for dynamic imports.
const {registerRootComponent} = require('expo') as typeof import('expo')
const {withLanguage} = require('#/i18n/languages/languages') as typeof import('#/i18n/languages/languages')

// The language must be loaded before these modules, because some of them call `t()` on import.
withLanguage(() => {
  const {Root} = require('./start/Root') as typeof import('./start/Root')
  registerRootComponent(Root)
  const {receiveMessages} = require('./start/receive-messages') as typeof import('./start/receive-messages')
  receiveMessages()
})
