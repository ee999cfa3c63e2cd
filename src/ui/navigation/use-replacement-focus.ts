import type {RefObject} from 'react'

/** Only needed in browsers: on phones, screen readers move to the replacement themselves. */
export const useReplacementFocus = (_part: RefObject<unknown>) => {}
