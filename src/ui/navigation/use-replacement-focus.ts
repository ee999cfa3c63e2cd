import type {RefObject} from 'react'

/** Only needed in browsers: on phones, screen readers find the element that replaces a pressed control by themselves. */
export const useReplacementFocus = (_part: RefObject<unknown>) => {}
