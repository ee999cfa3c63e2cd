import {useRef, useState} from 'react'

import type {WebViewPublicationPage} from '#/catalogue/formats/web-view-pages'
import {isZip} from '#/catalogue/manifest/asset-kinds'

const isInteractive = ({content = []}: WebViewPublicationPage) => content.some(({contentItems}) => contentItems?.some(isZip))

/** Lets the user follow links between pages and return to the previous page. The history is cleared at the next swipe. */
export function useTeasers(pages: WebViewPublicationPage[], moveTo: (pageIndex: number) => void) {
  const [trail, setTrail] = useState<number[]>([])
  const isJumping = useRef(false)
  const find = (id: number) => pages.findIndex(page => page.publicationPageId === id)

  const goTo = (id: number) => {
    const index = find(id)
    if (index >= 0) moveTo(index)
  }
  return {
    hasWayBack: trail.length > 0,
    openTeaser(id: number, from: number) {
      const target = pages[find(id)]
      if (!target) return
      if (!isInteractive(target)) {
        isJumping.current = true
        setTrail([...trail, from])
      }
      goTo(id)
    },
    goBack() {
      const last = trail.at(-1)
      if (last === undefined) return
      isJumping.current = true
      setTrail(trail.slice(0, -1))
      goTo(last)
    },
    followMove() {
      if (!isJumping.current && trail.length) setTrail([])
      isJumping.current = false
    },
  }
}
