import '@expo/metro-runtime'

import {registerRootComponent} from 'expo'

import {createTimer} from '#/core/logging/timers'

createTimer('STARTUP', 'STARTUP')

// Everything else is loaded after the timer runs.
const {Root} = require('./start/Root') as typeof import('./start/Root')
registerRootComponent(Root)
