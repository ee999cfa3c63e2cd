import '@expo/metro-runtime'

import {registerRootComponent} from 'expo'

import {createTimer} from '#/core/logging/timers'

createTimer('STARTUP', 'STARTUP')

// Everything else is loaded after the timer runs, and after the language is at hand: some texts are looked up while files load.
const {withLanguage} = require('#/i18n/languages/languages') as typeof import('#/i18n/languages/languages')
withLanguage(() => {
  const {Root} = require('./start/Root') as typeof import('./start/Root')
  registerRootComponent(Root)
})
