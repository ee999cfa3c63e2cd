/*
 * Renders the text pages that the app's settings open, and a contact form. The text pages come
 * from a fixed table, and an unknown name is thrown as not found. The form is stateless: the same
 * function shows it, and shows the thanks once the request contains a message. Both leave out the
 * masthead, but they differ in whether other sites may put them in a frame.
 */
import type {Call} from '#sandbox/http/handler'
import {notFound} from '#sandbox/http/handler'
import type {Site} from '#sandbox/site/articles'
import {escape, page} from '#sandbox/site/page'

/**
 * Headings and texts are inserted as HTML without escaping, which suits texts written here but not
 * input from a request.
 */
interface ServicePage {
  title: string
  standfirst: string
  parts: [heading: string, text: string][]
}

/** Pages that the app's settings link to. */
const pages: Record<string, ServicePage> = {
  privacy: {
    title: 'Privacy policy',
    standfirst: 'What we know about you, why, and how you make us forget it.',
    parts: [
      ['What we keep', 'Your name and address when you subscribe, and which editions your devices have fetched.'],
      ['What we count', 'Which articles are read, so that we write more of them. You may say no to this at any time.'],
      ['Who else learns of it', 'Nobody, apart from the carrier who brings the paper to your door.'],
      ['How to be forgotten', 'Delete your account in the settings, or write to us. It takes a day, and Bram does it by hand.'],
    ],
  },
  legal: {
    title: 'Legal',
    standfirst: 'The small print, in letters of the usual size.',
    parts: [
      ['Publisher', 'The Quillet Newspaper Company, 4 Ropewalk Street, Harrowmere.'],
      ['Copyright', 'Stories and pictures belong to those who made them. Share a page, but don’t sell it.'],
      ['Corrections', 'We get things wrong. When we do, the correction stands where the mistake stood.'],
    ],
  },
  questions: {
    title: 'Questions and answers',
    standfirst: 'What readers ask Odile and Bram most often.',
    parts: [
      [
        'When does the new edition come?',
        'At half past three in the morning. With automatic download it is there before you wake up.',
      ],
      [
        'Can I read without a connection?',
        'Yes. An edition that was downloaded stays on your device as long as your settings say.',
      ],
      ['How do I make the letters larger?', 'Open Settings, then Display, and move the slider until the fox looks right.'],
      ['Why can’t I open an older edition?', 'It was tidied away to make room. Open it once more and it is fetched again.'],
    ],
  },
  makers: {
    title: 'Who makes this application',
    standfirst: 'Orbel Software builds reading applications for newspapers.',
    parts: [
      ['Write to us', 'Questions about the newspaper go to the newspaper. For all others: hello@orbel.invalid'],
      ['Visit us', 'The old sail loft, 12 Quay Road, Harrowmere. There is usually coffee.'],
    ],
  },
}

export function service(site: Site, {params}: Call) {
  // `hasOwn` makes sure that a name such as "toString" is not found, although every object
  // inherits a property of that name. The same check justifies the `!` after it.
  const found = Object.hasOwn(pages, params.name ?? '') ? pages[params.name!] : undefined
  if (!found) throw notFound(`service page ${params.name}`)
  const {title, standfirst, parts} = found
  const body = `
<article class="article">
  <h1>${title}</h1>
  <p class="standfirst">${standfirst}</p>
  ${parts.map(([heading, text]) => `<h2>${heading}</h2><p>${text}</p>`).join('')}
</article>`
  // Lifts the ban on frames, so that the web version of the app can display these pages from
  // another origin. The contact form keeps the ban.
  return page({title, site, body, hasMasthead: false, isForAllFrames: true})
}

/** A contact form. The app passes the user's details in the URL. */
export function contactForm(site: Site, {query}: Call) {
  // Collects what the app has passed and drops whatever is absent or empty. With the name
  // "Reader", version "3", model "Tablet" and no email, the form says "Reader 3, Tablet". A
  // version without a name is ignored.
  const known = [query.email, query.appName && `${query.appName} ${query.appVersion ?? ''}`, query.model].filter(Boolean)
  // The form has neither method nor action, so the browser sends it as a GET request to the same
  // address, with `message` as its query. That brings the reader back here, and the thanks take
  // the place of the form. An empty message shows the form again.
  const sent = query.message && `<p role="status" class="count">Thank you. Odile or Bram will answer today.</p>`
  const body = `
<article class="article">
  <h1>Write to us</h1>
  <p class="standfirst">Short letters are printed, long ones are read aloud.</p>
  ${
    sent ||
    `<form class="letter">
    <label>Your letter <textarea name="message" rows="8" required></textarea></label>
    ${known.length ? `<p class="meta">Sent along: ${escape(known.join(', '))}</p>` : ''}
    <button>Send</button>
  </form>`
  }
</article>`
  // Marks the document with `data-showcase`, which the text pages above don't have.
  return page({title: 'Write to us', site, body, hasMasthead: false, isOfShowcase: true})
}
