/** Position and size of a story or an advertisement, in units of 1/100,000 of the page's width and height. */
interface Area {
  story?: string
  advert?: string
  x: number
  y: number
  width: number
  height: number
}

export type PageAreas = Area[]

/**
 * Runs in the page. Shortens the longest story until everything fits, removes advertisements that would be too small, and returns
 * the position of each story and advertisement.
 */
export async function fitSheet() {
  await document.fonts.ready
  const problems: string[] = []
  const page = document.querySelector('.sheet') ?? document.body
  const textOf = (story: Element) => story.querySelector('.text')?.textContent?.length ?? 0
  for (let cut = 0; cut < 30 && page.scrollHeight > page.clientHeight + 1; cut++) {
    const longest = [...document.querySelectorAll('[data-story]')].sort((a, b) => textOf(b) - textOf(a))[0]
    const paragraphs = longest?.querySelectorAll('.text p')
    if (!paragraphs || paragraphs.length < 3) {
      problems.push(`${page.scrollHeight - page.clientHeight} pixels too long`)
      break
    }
    paragraphs[paragraphs.length - 1]?.remove()
  }
  document.querySelectorAll<HTMLElement>('.spare').forEach(spare => {
    if (spare.offsetHeight < 105) spare.style.display = 'none'
  })
  document.querySelectorAll<HTMLElement>('.text, .list').forEach(block => {
    if (block.scrollWidth > block.clientWidth + 2)
      problems.push(`text runs out of its column: ${block.textContent?.slice(0, 40)}`)
  })
  const areas = [...document.querySelectorAll<HTMLElement>('[data-story], [data-advert]')].flatMap(element => {
    const box = element.getBoundingClientRect()
    if (!box.height) return []
    const share = (value: number, whole: number) => Math.max(0, Math.min(100_000, Math.round((value / whole) * 100_000)))
    const {story, advert} = element.dataset
    return [
      {
        story,
        advert,
        x: share(box.left, innerWidth),
        y: share(box.top, innerHeight),
        width: share(box.width, innerWidth),
        height: share(box.height, innerHeight),
      },
    ]
  })
  return {areas, problems}
}
