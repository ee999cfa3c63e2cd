import type {ReactNode} from 'react'

/** A row of cards. Only browsers need scroll buttons. */
export const MovableRow = ({children}: {children: ReactNode}) => children
