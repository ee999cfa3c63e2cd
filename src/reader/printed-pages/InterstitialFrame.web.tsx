import type {InterstitialFrameProps} from './printed-pages.types'

/**
 * The frame is `inert` until the interstitial is shown. Otherwise, browsers would scroll to a focused element inside it and hide
 * the current page.
 */
export function InterstitialFrame({isShown, children}: InterstitialFrameProps) {
  return (
    <div style={{position: 'absolute', inset: 0, display: 'flex', flexDirection: 'column'}} inert={!isShown}>
      {children}
    </div>
  )
}
