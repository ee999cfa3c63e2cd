import type {BetweenPagesProps} from './page-view.types'

/** A browser brings whatever takes the focus into view, over the page that is read. */
export function BetweenPages({isShown, children}: BetweenPagesProps) {
  return (
    <div style={{position: 'absolute', inset: 0, display: 'flex', flexDirection: 'column'}} inert={!isShown}>
      {children}
    </div>
  )
}
