import type {Announce} from './announce-for-accessibility.types'

export const announced: string[] = []

export const announceForAccessibility: Announce = text => void announced.push(text)
