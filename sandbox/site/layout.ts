const styles = `
@font-face { font-family: Display; font-weight: 700; src: url(/site/engine/fonts/display-700.woff2) }
@font-face { font-family: Text; src: url(/site/engine/fonts/text-400.woff2) }
@font-face { font-family: Text; font-weight: 700; src: url(/site/engine/fonts/text-700.woff2) }
@font-face { font-family: Sans; font-weight: 700; src: url(/site/engine/fonts/sans-700.woff2) }
:root { color-scheme: light dark; --paper: light-dark(#fff, #161513); --ink: light-dark(#1b1a18, #ece7da); --soft: light-dark(#5d574c, #a9a294); --line: light-dark(#ddd6c8, #3a3833); --red: light-dark(#a3271c, #f08a7d); --tint: light-dark(#f5f0e4, #22201c) }
* { box-sizing: border-box }
body { margin: 0; background: var(--paper); color: var(--ink); font: 17px/1.5 Text, Georgia, serif }
main { max-width: 1120px; margin: 0 auto; padding: 0 20px 64px }
a { color: inherit; text-decoration: none }
a:hover h2, a:hover h3 { text-decoration: underline; text-decoration-thickness: 1px; text-underline-offset: 4px }
.top { max-width: 1120px; margin: 0 auto; padding: 18px 20px 0 }
.top a { display: block; text-align: center; font: 700 44px/1.1 Display, serif; letter-spacing: -.02em; padding-bottom: 12px; border-bottom: 4px double var(--ink) }
nav { display: flex; gap: 4px; overflow-x: auto; max-width: 1120px; margin: 0 auto 22px; padding: 0 12px; scrollbar-width: none }
nav a { font: 700 14px Sans, sans-serif; padding: 14px 10px; white-space: nowrap } nav a[aria-current] { color: var(--red); box-shadow: inset 0 -2px var(--red) }
h1 { font: 700 40px/1.1 Display, serif; margin: 8px 0 18px; text-wrap: balance }
h2 { font: 700 34px/1.1 Display, serif; margin: 4px 0 8px; text-wrap: balance } h3 { font: 700 21px/1.2 Display, serif; margin: 3px 0 6px; text-wrap: pretty }
.kicker { font: 700 12px/1.3 Sans, sans-serif; letter-spacing: .05em; text-transform: uppercase; color: var(--red) }
p { margin: 0 0 16px } .soft { color: var(--soft) }
img { display: block; width: 100%; aspect-ratio: 3 / 2; object-fit: cover; border-radius: 3px; background: var(--line) }
.lead { display: grid; grid-template-columns: 3fr 2fr; gap: 28px; align-items: center; padding-bottom: 28px; border-bottom: 1px solid var(--line); margin-bottom: 28px }
.grid { display: grid; grid-template-columns: repeat(auto-fill, minmax(240px, 1fr)); gap: 32px 28px } .grid img { margin-bottom: 12px }
.rows a { display: grid; grid-template-columns: 62px 1fr 116px; gap: 14px; padding: 16px 0; border-bottom: 1px solid var(--line) } .rows time { font: 700 14px/1.7 Sans, sans-serif; color: var(--red) }
.story { max-width: 680px; margin: 0 auto } .story img { margin: 18px 0 8px } .story figcaption { font-size: 14px; color: var(--soft); margin-bottom: 20px } .story .standfirst { font-size: 21px; line-height: 1.4; color: var(--soft) }
form { display: flex; gap: 10px; margin-bottom: 26px } input[type=search] { flex: 1; min-width: 0 } input, button { font: 16px Sans, sans-serif; color: inherit; background: var(--tint); border: 1px solid var(--line); border-radius: 4px; min-height: 46px; padding: 0 16px }
button, .button { font-weight: 700; cursor: pointer }
.sudoku { display: grid; grid-template-columns: repeat(9, 1fr); width: min(100%, 540px); border: 3px solid var(--ink); margin-bottom: 20px }
.sudoku > * { aspect-ratio: 1; min-height: 0; width: 100%; padding: 0; border: 0; border-radius: 0; border-right: 1px solid var(--line); border-bottom: 1px solid var(--line); display: grid; place-items: center; text-align: center; font: 24px Sans, sans-serif; background: none }
.sudoku > b { background: var(--tint); font-weight: 700 } .sudoku > :nth-child(3n):not(:nth-child(9n)) { border-right: 2px solid var(--ink) } .sudoku > :nth-child(n+19):nth-child(-n+27), .sudoku > :nth-child(n+46):nth-child(-n+54) { border-bottom: 2px solid var(--ink) } .sudoku .wrong { color: var(--red); font-weight: 700 }
@media (max-width: 700px) { .lead { grid-template-columns: 1fr; gap: 14px } .top a { font-size: 34px } h2 { font-size: 29px } h1 { font-size: 33px } .rows a { grid-template-columns: 50px 1fr 84px; gap: 10px } }
`

const sections = {
  '': 'Home',
  latest: 'Latest',
  news: 'News',
  'world-news': 'World',
  opinion: 'Opinion',
  business: 'Business',
  culture: 'Culture',
  travel: 'Travel',
  sport: 'Sport',
  puzzles: 'Puzzles',
}

/** A page of the newspaper's own web site. */
export function sitePage(title: string, current: string, body: string) {
  const links = Object.entries(sections).map(([key, name]) => {
    const address = key === 'puzzles' ? '/site/puzzles/ta/' : `/site/${key && `${key}/`}`
    return `<a href="${address}"${key === current ? ' aria-current="page"' : ''}>${name}</a>`
  })
  return `<!doctype html>
<html lang="en-GB">
<head><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${title} - The Quillet</title><style>${styles}</style></head>
<body><header class="top"><a href="/site/">The Quillet</a></header><nav aria-label="Sections">${links.join('')}</nav><main>${body}</main></body>
</html>
`
}
