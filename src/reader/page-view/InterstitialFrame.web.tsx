import type {InterstitialFrameProps} from './page-view.types'

/** `inert` until it is shown: browsers scroll a focused element into view, which would cover the current page. */
export function InterstitialFrame({isShown, children}: InterstitialFrameProps) {
  return (
    <div style={{position: 'absolute', inset: 0, display: 'flex', flexDirection: 'column'}} inert={!isShown}>
      {children}
    </div>
  )
}
