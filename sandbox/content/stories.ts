export interface Story {
  key: string
  /** Scene and light of the image, such as `harbour dusk`. Missing if the story has no image. */
  scene?: string
  kicker: string
  headline: string
  standfirst: string
  author: string
  caption: string
  /** Additional images, which are displayed as a gallery. */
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
 * Parses the text of an edition. `# Section | layout` starts a page and `=== key | scene | kicker` a story. The following lines
 * are the headline, `> ` standfirst, `@ ` author, `~ ` caption, `+ scene | caption` for each additional image, and the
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

/**
 * Returns whether the story is an opinion column. Its image is the author's portrait, whose caption is the same as the kicker.
 */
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

/** File name of a story's image, without size and extension. Additional images in a gallery are numbered. */
export const pictureFile = ({key}: Story, number = 1) => (number > 1 ? `${key}-${number}` : key)
