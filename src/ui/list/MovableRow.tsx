import type {ReactNode} from 'react'

/** A row of cards, which fingers move by themselves. */
export const MovableRow = ({children}: {children: ReactNode}) => children
