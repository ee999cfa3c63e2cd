import type {RefObject} from 'react'

/** Phones go on by themselves with what has taken the place. */
export const useInheritedFocus = (_part: RefObject<unknown>) => {}
