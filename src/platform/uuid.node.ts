import {randomUUID} from 'node:crypto'

import type {CreateUuid} from './uuid.types'

export const createUuid: CreateUuid = randomUUID
