export interface Story {
  key: string
  /** Scene and light of the picture, such as "harbour dusk". Stories without a picture have none. */
  scene?: string
  kicker: string
  headline: string
  standfirst: string
  author: string
  caption: string
  /** Further pictures. A story that has any is displayed with a gallery. */
  gallery: {scene: string; caption: string}[]
  paragraphs: string[]
}

export interface PrintedPage {
  category: string
  layout: string
  stories: Story[]
}

function readStory(block: string): Story {
  const [heading = '', headline = '', ...lines] = block.trim().split('\n')
  const [key = '', scene = '', kicker = ''] = heading.split('|').map(part => part.trim())
  const marked = (mark: string) => lines.flatMap(line => (line.startsWith(mark) ? [line.slice(mark.length)] : [])).join('\n')
  const text = lines.filter(line => !/^[>@~+] /.test(line)).join('\n')
  const gallery = lines.flatMap(line => {
    const [, place, words = ''] = /^\+ ([^|]+?) *\| *(.+)$/.exec(line) ?? []
    return place ? [{scene: place, caption: words}] : []
  })
  return {
    key,
    scene: scene === '-' ? undefined : scene,
    kicker,
    headline,
    standfirst: marked('> '),
    author: marked('@ '),
    caption: marked('~ '),
    gallery,
    paragraphs: text.split(/\n+/).filter(paragraph => paragraph.trim()),
  }
}

/**
 * Parses the text of an edition. "# Section | layout" begins a page and "=== key | scene | kicker" a story. The lines below are
 * the headline, then "> " standfirst, "@ " author, "~ " caption, "+ scene | caption" for each further picture, and the
 * paragraphs.
 */
export function readPages(text: string): PrintedPage[] {
  return text
    .split(/^# /m)
    .slice(1)
    .map(page => {
      const [heading = '', ...blocks] = page.split(/^=== /m)
      const [category = '', layout = ''] = heading.split('|').map(part => part.trim())
      return {category, layout, stories: blocks.map(readStory)}
    })
}

/** A column has its author's portrait as picture, with the kicker as caption. */
export const isColumn = ({kicker, caption}: Story) => kicker !== '' && kicker === caption

const escape = (text: string) => text.replace(/&/g, '&amp;').replace(/</g, '&lt;')

/** Converts the text to HTML, with typographic quotes and dashes, **bold** and *italic*. */
export const toMarkup = (text: string) =>
  escape(text)
    .replace(/(^|[\s(—*])"/g, '$1“')
    .replace(/"/g, '”')
    .replace(/(^|[\s(“*])'/g, '$1‘')
    .replace(/'/g, '’')
    .replace(/\*\*(.+?)\*\*/g, '<b>$1</b>')
    .replace(/\*(.+?)\*/g, '<i>$1</i>')

export const toPlain = (text: string) => text.replace(/\*/g, '')

/** File name of a story's picture, without size and extension. Further pictures of a gallery are numbered. */
export const pictureFile = ({key}: Story, number = 1) => (number > 1 ? `${key}-${number}` : key)
