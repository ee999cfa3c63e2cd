import '@expo/metro-runtime'

import {createTimer} from '#/core/logging/timers'

createTimer('STARTUP', 'STARTUP')

// The remaining modules are loaded after the timer has started. `expo` must be the first, because it can load further parts of
// the app.
const {registerRootComponent} = require('expo') as typeof import('expo')
const {withLanguage} = require('#/i18n/languages/languages') as typeof import('#/i18n/languages/languages')

// Some modules call `t()` while they load, so the language must be loaded first.
withLanguage(() => {
  const {Root} = require('./start/Root') as typeof import('./start/Root')
  registerRootComponent(Root)
  const {receiveMessages} = require('./start/receive-messages') as typeof import('./start/receive-messages')
  receiveMessages()
})
