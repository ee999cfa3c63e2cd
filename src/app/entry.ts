import '@expo/metro-runtime'

import {registerRootComponent} from 'expo'

import {Root} from './Root'

registerRootComponent(Root)
