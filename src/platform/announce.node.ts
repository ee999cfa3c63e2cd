import type {Announce} from './announce.types'

export const announced: string[] = []

export const announce: Announce = text => void announced.push(text)
