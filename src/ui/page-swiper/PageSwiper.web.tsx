import {type CSSProperties, useEffect, useEffectEvent, useLayoutEffect, useRef} from 'react'

import {getArrowStep} from '#/platform/key-events'
import {isNothingFocused, useInitialFocus} from '#/ui/navigation/use-initial-focus'
import {usePageKeys} from '#/ui/use-page-keys'
import {useReducedMotion} from '#/ui/use-reduced-motion'

import {clampIndex, type PageSwiperProps} from './page-swiper.types'
import {ScreenReaderPages} from './ScreenReaderPages'
import {useRenderedPages} from './use-rendered-pages'
import {useSettledPage} from './use-settled-page'

/**
 * For browsers without a reliable `scrollend` event: the pager counts as stopped after this many milliseconds without a `scroll`
 * event.
 */
const AT_REST = 150

/** A horizontal pager that uses the browser's own scrolling, so that a swipe over an iframe moves it too. */
export function PageSwiper(props: PageSwiperProps) {
  const {children, hasLightPages, isLocked, label, getPageLabel} = props
  const row = useRef<HTMLDivElement>(null)
  const isReduced = useReducedMotion()
  /** The page to which the arrow keys are scrolling the row. */
  const keyTarget = useRef<number>(undefined)
  const jump = (index: number) => {
    keyTarget.current = undefined
    row.current?.scrollTo({left: index * row.current.clientWidth, behavior: 'instant'})
  }
  const {settled, settle} = useSettledPage(props, jump)
  const isDrawn = useRenderedPages(settled, props)

  const keepPage = useEffectEvent(() => jump(settled))
  /** The page at the current scroll position. `settled` is updated later. */
  const findPlace = () => {
    const {scrollLeft = 0, clientWidth = 0} = row.current ?? {}
    return clientWidth ? Math.round(scrollLeft / clientWidth) : settled
  }
  const readPage = useEffectEvent(() => settle(findPlace()))
  const isUnderWay = useEffectEvent(() => keyTarget.current !== undefined && keyTarget.current !== findPlace())
  useLayoutEffect(() => keepPage(), [])
  useEffect(() => {
    const element = row.current!
    let timer: ReturnType<typeof setTimeout> | undefined
    const stay = () => {
      keyTarget.current = undefined
      readPage()
    }
    const atRest = () => {
      clearTimeout(timer)
      // The `scrollend` event of one page turn may be received when the next has already begun.
      if (isUnderWay()) timer = setTimeout(stay, AT_REST)
      else stay()
    }
    const moving = () => {
      clearTimeout(timer)
      if (hasLightPages) readPage()
      if (!('onscrollend' in window)) timer = setTimeout(atRest, AT_REST)
    }
    let width = element.clientWidth
    const sizes = new ResizeObserver(() => {
      // Only a new width resets the scroll position. The height also changes when the audio player appears, which must not
      // interrupt a page turn.
      if (element.clientWidth === width) return
      width = element.clientWidth
      keepPage()
    })
    sizes.observe(element)
    element.addEventListener('scroll', moving)
    element.addEventListener('scrollend', atRest)
    return () => {
      clearTimeout(timer)
      sizes.disconnect()
    }
  }, [hasLightPages])

  const turn = (step: number) => {
    const from = keyTarget.current ?? findPlace()
    const next = clampIndex(from + step, children.length)
    if (next === from) return
    keyTarget.current = next
    row.current!.scrollTo({left: next * row.current!.clientWidth, behavior: isReduced ? 'instant' : 'smooth'})
  }
  usePageKeys(row, event => {
    const step = getArrowStep(event)
    if (!step || isLocked) return
    event.preventDefault()
    turn(step)
  })

  const findFrame = () => row.current?.children[settled]?.querySelector('iframe')
  useInitialFocus(findFrame)
  const enterPage = () => findFrame()?.focus({preventScroll: true})
  const followTurn = useEffectEvent(() => {
    if (isNothingFocused()) enterPage()
  })
  useEffect(() => followTurn(), [settled])

  return (
    <>
      <div
        ref={row}
        style={{...rowStyle, overflowX: isLocked ? 'hidden' : 'scroll'}}
        tabIndex={0}
        role="group"
        aria-label={label}
        data-testid="PageSwiper"
      >
        {children.map((page, index) => (
          <div key={page.key} style={pageStyle} inert={index !== settled}>
            {isDrawn(index) && page}
          </div>
        ))}
      </div>
      <ScreenReaderPages
        announcement={getPageLabel(settled)}
        previous={settled > 0 ? getPageLabel(settled - 1) : undefined}
        next={settled < children.length - 1 ? getPageLabel(settled + 1) : undefined}
        onTurn={turn}
        onTurned={enterPage}
      />
    </>
  )
}

const rowStyle: CSSProperties = {
  display: 'flex',
  flex: 1,
  minHeight: 0,
  overflowY: 'hidden',
  scrollSnapType: 'x mandatory',
  overscrollBehaviorX: 'contain',
  scrollbarWidth: 'none',
  outlineOffset: -3,
}
const pageStyle: CSSProperties = {
  display: 'flex',
  flexDirection: 'column',
  flex: '0 0 100%',
  minWidth: 0,
  scrollSnapAlign: 'start',
  scrollSnapStop: 'always',
}
