/*
 * Turns one page of an edition into HTML. layOut reads the layout name of the page and either asks
 * for a full-page advertisement, builds a cover, or calls the matching entry of layouts and wraps
 * its result in a .sheet div. An entry fills a grid of four columns through row and stack, with
 * articles from story-block and boxes from the modules for markets, results, weather and puzzles.
 * Stories are taken by position, so their order in the page decides which one leads. The edition
 * string is passed on as the seed for the generated boxes.
 */
import {randomOf} from '#sandbox/content/random'
import {drawScene} from '#sandbox/content/scenes/scene'
import {type PrintedPage, type Story, toMarkup} from '#sandbox/content/stories'

import {adverts, banner, fullPage, smallAdvert} from './adverts'
import {crossword} from './crossword'
import {listings} from './listings'
import {exchange, indexChart, shares} from './markets'
import {league, matches} from './results'
import {besideBlock, storyBlock} from './story-block'
import {sudoku} from './sudoku'
import {forecast, sunAndMoon, tides, weatherMap} from './weather'

/**
 * The edition serves as seed text and is not printed here; number goes on the folio, issue on the
 * folio and the masthead. The pages in all must be in printed order, because contents derives page
 * numbers from their positions.
 */
export interface Sheet {
  edition: string
  number: number
  issue: number
  page: PrintedPage
  all: PrintedPage[]
}

/**
 * Returns only the inside of the sheet. A page may carry fewer stories than a layout has places,
 * so the entries go through one or test a story before using it.
 */
type Layout = (sheet: Sheet, stories: Story[]) => string

const row = (...blocks: string[]) => `<div class="row">${blocks.join('')}</div>`
/**
 * The span says how many of the four grid columns the stack covers. Spans in one row should add up
 * to 4; a larger sum pushes a block on to a new grid line.
 */
const stack = (span: number, ...blocks: string[]) => `<div class="stack span${span}">${blocks.join('')}</div>`
const folio = ({number, issue, page}: Sheet) =>
  `<header class="folio"><b>${page.category}</b><span>The Quillet</span><span>Number ${issue.toLocaleString('en-GB')}</span><span class="number">${number}</span></header>`

/**
 * The seed joins edition and page number, so a page keeps its seed from run to run while other
 * pages of the edition have their own.
 */
const advertFor = ({edition, number}: Sheet) => banner(randomOf(`${edition} ${number}`).pick(Object.keys(adverts)))
/**
 * Lets a layout name a story that may be missing: without one the result is an empty string,
 * otherwise size, column count and extra classes go to storyBlock unchanged.
 */
const one = (story: Story | undefined, ...rest: [Parameters<typeof storyBlock>[1], number, string?]) =>
  story ? storyBlock(story, ...rest) : ''

function contents({all}: Sheet) {
  const seen = new Set<string>()
  const lines = all.flatMap(({category, stories}, index) => {
    const story = stories[0]
    // Index 0 is the front page itself and gets no entry. A page without stories is dropped before
    // its category is noted, so a later page can still stand for that category. With News on pages
    // 2 and 3 and Opinion on page 4, the list reads News 2, Opinion 4.
    if (!index || !story || seen.has(category)) return []
    seen.add(category)
    return `<p><b>${category}</b> ${toMarkup(story.headline)} <b class="leaf">${index + 1}</b></p>`
  })
  return `<section class="box tinted story"><h3>Inside</h3><div class="list">${lines.slice(0, 6).join('')}</div></section>`
}

const layouts: Record<string, Layout> = {
  front: (sheet, [lead, second, third]) =>
    `<header class="masthead"><h1>The Quillet</h1><div><span>Number ${sheet.issue.toLocaleString('en-GB')}</span><span>Truth, and where possible a joke</span><span>2.40 marks</span></div></header>` +
    row(stack(3, one(lead, 'huge', 3), second ? besideBlock(second) : ''), stack(1, one(third, 'small', 1), contents(sheet))),
  // Without a third story the second widens from two columns to four, so that the lower row has no
  // gap.
  news: (_, [lead, second, third]) =>
    row(one(lead, 'large', 4, 'span4')) +
    row(one(second, 'medium', third ? 2 : 4, third ? 'span2' : 'span4'), one(third, 'small', 2, 'span2')),
  'news-left': (sheet, [lead, second, third]) =>
    row(stack(1, one(second, 'small', 1), one(third, 'small', 1)), stack(3, one(lead, 'large', 3), advertFor(sheet))),
  pair: (_, [lead, second]) => row(one(lead, 'large', 4, 'span4')) + row(one(second, 'medium', 4, 'span4')),
  // The length counts the raw characters of the paragraphs. A lead of 2599 gets a banner below it,
  // one of 2600 has the page to itself.
  feature: (sheet, [lead]) =>
    row(one(lead, 'huge', 4, 'span4')) + (lead && lead.paragraphs.join('').length < 2600 ? advertFor(sheet) : ''),
  opinion: (_, [leader, column, letters]) =>
    row(stack(1, one(leader, 'small', 1, 'tinted')), stack(3, one(column, 'large', 3), one(letters, 'small', 3))),
  // A second story takes the place of the index chart, so the wide stack holds two blocks either
  // way.
  markets: (sheet, [lead, second]) =>
    row(
      stack(3, one(lead, 'large', 3), second ? one(second, 'medium', 3) : indexChart(sheet.edition)),
      stack(1, shares(sheet.edition), exchange(sheet.edition), smallAdvert(sheet.edition)),
    ),
  results: (sheet, [lead, second]) =>
    row(one(lead, 'large', 4, 'span4')) +
    row(
      stack(2, league(sheet.edition)),
      stack(2, matches(sheet.edition), second ? one(second, 'small', 2) : smallAdvert(`${sheet.edition} results`)),
    ),
  back: (_, [lead, second, third]) =>
    row(one(lead, 'large', 4, 'span4')) + row(one(second, 'medium', 2, 'span2'), one(third, 'small', 2, 'span2')),
  // A full stop is added after the standfirst, so that text is expected to come without one. The
  // paragraphs run on behind it in the same p element.
  photo: (_, [story]) =>
    story
      ? `<article class="plate" data-story="${story.key}"><div>${drawScene(story.scene ?? '', story.key)}</div><h2>${toMarkup(story.headline)}</h2><p>${toMarkup(story.standfirst)}. ${story.paragraphs.map(toMarkup).join(' ')}</p><p class="author">${toMarkup(story.author)}</p></article>`
      : '',
  magazine: (_, [story]) =>
    story
      ? `<article class="magazine" data-story="${story.key}"><div class="top">${drawScene(story.scene ?? '', story.key)}</div><h2>${toMarkup(story.headline)}</h2><p class="standfirst">${toMarkup(story.standfirst)}</p><p class="author"><b>${toMarkup(story.author)}</b></p><div class="text">${story.paragraphs.map(text => `<p>${toMarkup(text)}</p>`).join('')}</div></article>`
      : '',
  // The suffixes give each grid and the banner a seed of their own. 36 and 27 are the targets for
  // filled cells, and fewer filled cells make the second grid the harder one.
  puzzles: ({edition}) => {
    const {grid, across, down} = crossword(edition, 13)
    return (
      `<section class="box puzzle"><h3>Crossword</h3><div class="cross"><div>${grid}</div><div class="clues"><h4>Across</h4>${across}<h4>Down</h4>${down}</div></div></section>` +
      `<div class="grids"><section class="box"><h3>Sudoku, gentle</h3>${sudoku(`${edition} gentle`, 36)}</section><section class="box"><h3>Sudoku, less so</h3>${sudoku(`${edition} fierce`, 27)}</section></div>` +
      banner(randomOf(`${edition} puzzles`).pick(Object.keys(adverts)))
    )
  },
  listings: ({edition}) => `<div class="row shows-row">${listings(edition).join('')}</div>`,
  weather: ({edition}) =>
    `<p class="outlook">Bright at the coast, second thoughts inland</p>${weatherMap(edition)}${forecast(edition)}<div class="row">${stack(2, tides(edition))}${stack(2, sunAndMoon())}</div>${banner('boots')}`,
}

/**
 * The negative margins of .magazine cancel the 34px and 50px padding of .sheet, so its picture
 * reaches the edges while the other children are indented by 90px. Pictures are positioned
 * absolutely and add no height of their own; the flexible box around them decides their size.
 */
const styles = `
.box .list p { display: flex; flex-direction: column; position: relative; padding-right: 34px; font: 15.5px/20px Text }
.box .list p b { font: 700 13px/18px Sans; color: #a3271c } .box .list p .leaf { position: absolute; right: 0; top: 8px; color: inherit; font-size: 21px }
.plate { flex: 1; display: flex; flex-direction: column } .plate div { flex: 1; position: relative } .plate svg { position: absolute; inset: 0; width: 100%; height: 100% }
.plate h2 { font: 900 64px/68px Display; margin: 24px 0 10px } .plate p { font-size: 22px; line-height: 31px; max-width: 900px } .plate .author { margin-top: 12px; border: 0; font-size: 14px }
.magazine { margin: -34px -50px 0; height: 1566px; display: flex; flex-direction: column } .magazine > * { margin-left: 90px; margin-right: 90px }
.magazine .top { flex: 1 1 400px; position: relative; margin: 0 0 38px } .magazine .top svg { position: absolute; inset: 0; width: 100%; height: 100% }
.magazine h2 { font: 900 74px/74px Display; margin-bottom: 16px } .magazine .standfirst { font: 500 italic 29px/37px Display } .magazine .text { column-count: 3; font-size: 18.5px; line-height: 25px; margin-bottom: 40px }
.cover { position: absolute; inset: 0; color: #fffdf8 } .cover > svg { position: absolute; inset: 0; width: 100%; height: 100% } .cover header { position: absolute; inset: 0 0 auto; padding: 70px 80px 240px; background: linear-gradient(#10182ccc, #10182c00) }
.cover span { font: 700 30px Sans; letter-spacing: .1em; text-transform: uppercase } .cover h1 { font: 900 150px/138px Display; letter-spacing: -.03em; margin-top: 26px; text-wrap: balance }
.cover footer { position: absolute; inset: auto 0 0; padding: 260px 80px 70px; background: linear-gradient(#10182c00, #10182cdd); font: 500 italic 46px/64px Display }
.cross { display: grid; grid-template-columns: 596px 1fr; gap: 32px } .clues { font: 16.5px/21px Sans; columns: 2; column-gap: 20px } .clues h4 { font: 700 18px/24px Display } .clues p { margin-bottom: 8px; break-inside: avoid }
.grids { display: grid; grid-template-columns: 1fr 1fr; gap: 44px; flex: 1 }
.shows-row { flex: 1 } .shows { flex: 1; display: flex; flex-direction: column; justify-content: space-between } .show { display: flex; gap: 10px; font: 17px/21.5px Text } .show > b { font: 700 16px/21.5px Sans; width: 48px; flex: none }
.outlook { font: 900 56px/58px Display; text-wrap: balance } .days { display: grid; grid-template-columns: repeat(5, 1fr); text-align: center; font: 17px Sans; border: 1px solid #c9c3b6; border-width: 1px 0; padding: 12px 0 }
`

/**
 * Each line of the standfirst becomes a paragraph in the footer. The picture has to come first in
 * the markup, since header and footer are painted over it.
 */
const cover = ({kicker, headline, standfirst, scene = '', key}: Story) =>
  `<article class="cover">${drawScene(scene, key)}<header><span>${kicker}</span><h1>${toMarkup(headline)}</h1></header><footer>${standfirst
    .split('\n')
    .map(line => `<p>${toMarkup(line)}</p>`)
    .join('')}</footer></article>`

/** The HTML body of a printed page, and the styles of its layout. */
export function layOut(sheet: Sheet) {
  const {layout, stories} = sheet.page
  // These names have no entry in layouts, so the prefix is tested before the lookup: advert-boots
  // asks fullPage for boots.
  if (layout.startsWith('advert-')) return {body: fullPage(layout.slice('advert-'.length)), styles}
  // A cover without a story falls through to the lookup, finds no entry there and ends in the
  // error.
  if (layout === 'cover' && stories[0]) return {body: cover(stories[0]), styles}
  const draw = layouts[layout]
  if (!draw) throw new Error(`There is no layout "${layout}".`)
  // The front page brings its masthead and the magazine a picture up to the edge, so both go
  // without the folio line.
  return {
    body: `<div class="sheet">${layout === 'front' || layout === 'magazine' ? '' : folio(sheet)}${draw(sheet, stories)}</div>`,
    styles,
  }
}
