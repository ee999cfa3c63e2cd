import '@expo/metro-runtime'

import {createTimer} from '#/core/logging/timers'

createTimer('STARTUP', 'STARTUP')

// Everything else is loaded after the timer runs; `expo` comes first, since it can load further parts of the application.
const {registerRootComponent} = require('expo') as typeof import('expo')
const {withLanguage} = require('#/i18n/languages/languages') as typeof import('#/i18n/languages/languages')

// Some texts are looked up while files load: the language is there before them.
withLanguage(() => {
  const {Root} = require('./start/Root') as typeof import('./start/Root')
  registerRootComponent(Root)
  const {receiveMessages} = require('./start/receive-messages') as typeof import('./start/receive-messages')
  receiveMessages()
})
