import type {ReactNode} from 'react'

/** A row of cards. Only browsers need scroll buttons. */
export const ScrollButtonRow = ({children}: {children: ReactNode}) => children
