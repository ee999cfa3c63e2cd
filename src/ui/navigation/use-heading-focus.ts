import type {RefObject} from 'react'

/** Only needed in browsers: on phones, screen readers announce a new screen themselves. */
export const useHeadingFocus = (_: RefObject<unknown>) => {}
