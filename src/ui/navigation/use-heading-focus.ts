import type {RefObject} from 'react'

/** Phones say by themselves what a new screen begins with. */
export const useHeadingFocus = (_: RefObject<unknown>) => {}
