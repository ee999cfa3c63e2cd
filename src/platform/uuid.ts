import {randomUUID} from 'expo-crypto'

import type {CreateUuid} from './uuid.types'

export const createUuid: CreateUuid = randomUUID
