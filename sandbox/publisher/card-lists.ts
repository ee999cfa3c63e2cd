/*
 * Composes all card lists in one call and returns them in a map by name. Small builders create the
 * images, links and credentials, the lists are assembled from them, and cards lead from one list
 * to another through the names given to `listAt`. Those names and the keys of the map are written
 * separately, so they have to be changed together; the `refusal-` names are not keys of this map.
 * Issues, editions and the current time are read during the call, so a map that is kept does not
 * follow later changes.
 */
import {type Collection, collections, letters, pictures} from '#sandbox/content/letters'
import type {Library} from '#sandbox/content/library'
import {toPlain} from '#sandbox/content/stories'

import type {Edition, Editions} from './editions'
import {listIssues, type PublishedIssue} from './letters'
import {mainDownloadToken} from './shelf'

/**
 * The parts are joined as they are: `storage` and `backend` must end with a slash, `site` must
 * not, and `pageQuery` must bring its own question mark.
 */
interface Addresses {
  /** URL of the newspaper's site. */
  site: string
  /**
   * Base URL of the storage from which the cover previews of the editions are loaded.
   */
  storage: string
  /** Query string for all pages of the site. */
  pageQuery: string
  /** Base URL of the card-list endpoints. */
  backend: string
}

/**
 * The fields depend on the card's `Type`, so this stays open, and the compiler does not notice a
 * misspelled field.
 */
type Card = Record<string, unknown>
/**
 * A section of a card list; each name in the map leads to an array of these. Only `Cards` is
 * required, and the index signature admits headings such as `Title` or `HeaderImage`.
 */
interface List {
  [field: string]: unknown
  Cards: Card[]
}

const image = (url: string) => ({Url: url})
/**
 * The two layouts used as the `Type` of a list. The lists in `counter` set neither.
 */
const single = 'singleCardPerRow'
const grid = 'multiCardPerRow'

/** All card lists, by the name in their URLs. */
export function composeCardLists({site, pageQuery, storage, backend}: Addresses, editions: Editions, {stories}: Library) {
  const picture = (key: string, size = 'medium') => image(`${site}/pictures/${key}-${size}.jpg`)
  const listAt = (name: string) => ({Type: 'cardLists/json', Url: `${backend}cardlists/${name}`})
  // The address starts without a slash and is inserted without encoding, so the literal `{token}`
  // in `counter` stays in the URL as written.
  const pageAt = (address: string) => ({Type: 'externalContent/html', Url: `${site}/${address}${pageQuery}`})
  // Refers to credentials by URL, whereas `belowHeader` contains its secret directly. The result
  // is an array because that is the form of `Credentials`.
  const endpoint = (name: string) => [{Type: 'credentials', Url: `${backend}card-credentials/${name}`}]

  // Spreading `false` adds nothing, so letters that are not for subscribers have no `Credentials`
  // field at all.
  const contentOf = ({key, number, letter}: PublishedIssue) => ({
    ...pageAt(`newsletters/${key}/${number}`),
    ...(letter.isForSubscribers && {Credentials: endpoint('letters')}),
  })

  /** The first article on the front page of the edition. */
  const articleOf = ({contentPackage, publication, pages: [page]}: Edition) => ({
    PublicationId: {
      PublicationId: String(publication.id),
      ContentPackageId: String(contentPackage.id),
      DownloadToken: mainDownloadToken,
    },
    PublicationPageId: page!.id,
    ContentId: page!.contents[0]!.id,
    cover: image(`${storage}data/${contentPackage.id}/covers/Preview-MEDIUM-${page!.id}.jpg`),
  })

  // Takes the cover out of the result of `articleOf`, because it belongs in `Preview` and not
  // among the ids of the link. The edition needs a front page with at least one article or
  // advertisement, since `articleOf` reads both without a check.
  const editionCard = (edition: Edition) => {
    const {cover, ...article} = articleOf(edition)
    return {
      Type: 'thumbnailCard',
      Title: 'The front page, article by article',
      Date: `${edition.contentPackage.day}T06:00:00`,
      Preview: cover,
      LinkedContent: {Type: 'internalContent/html', ...article},
    }
  }

  // The shelf must hold at least two packages: this line takes the first, and `overview` asks for
  // the second with `findPaper(1)`, which throws if there is none.
  const today = editions.findPaper(0)
  // Relies on `listIssues` returning the newest issue first and on every letter having at least
  // one issue. The order follows the keys of `letters`, so the first letter there gets the large
  // card in `newsletter`.
  const newest = Object.keys(letters).map(key => listIssues(key)[0]!)

  // Opens the letter's archive and not the issue it displays. The link must match the `letter-`
  // names created in `archives`.
  const letterCard = (issue: PublishedIssue) => ({
    Type: 'zkmContentSeriesCard',
    SuperTitle: issue.letter.name,
    Title: issue.title,
    SubTitle: issue.letter.rhythm,
    Preview: picture(issue.stories[0]!),
    LinkedContent: listAt(`letter-${issue.key}`),
  })

  // The newest issue of the first letter appears twice: the large card opens the issue itself, and
  // the series card from `letterCard` opens the archive.
  const newsletter: List[] = [
    {
      Type: single,
      Alignment: 'center',
      SuperTitle: 'From the newsroom',
      Title: 'Newsletters',
      SubTitle: 'Letters, signed by the people who write them',
      Description: 'Short enough for a platform, long enough for a cup of tea.',
      Cards: [
        {
          Type: 'zkmContentCard',
          SuperTitle: newest[0]!.letter.name,
          Title: newest[0]!.title,
          Date: newest[0]!.date,
          Preview: picture(newest[0]!.stories[0]!, 'large'),
          LinkedContent: contentOf(newest[0]!),
        },
        ...newest.map(letterCard),
        {
          Type: 'zkmContentSeriesCard',
          SuperTitle: 'Collections',
          Title: 'Stories that belong together, for those who have an evening',
          Preview: picture('star-map'),
          LinkedContent: listAt('collections'),
        },
        {
          Type: 'zkmContentSeriesCard',
          SuperTitle: 'Behind the counter',
          Title: 'What can go wrong with a card, one by one',
          Preview: picture('column-queue'),
          LinkedContent: listAt('counter'),
        },
      ],
    },
  ]

  // Each card's subtitle is the second sentence of the issue's first opening paragraph. For
  // example, "Good morning. The boat was late. More soon." gives "The boat was late". A paragraph
  // with a single sentence has no second part, so the letter's promise takes its place.
  const archives = Object.entries(letters).map(([key, {name, promise, author}]): [string, List[]] => [
    `letter-${key}`,
    [
      {
        Type: single,
        Title: name,
        SubTitle: `By ${author}`,
        Description: promise,
        HeaderImage: picture(letters[key]!.issues[0]!.stories[0]!, 'large'),
        Cards: listIssues(key).map(issue => ({
          Type: 'basicContentCard',
          Title: issue.title,
          SubTitle: issue.opening[0]!.split('. ')[1] ?? promise,
          Date: issue.date,
          DateFormat: 'EEEE d MMMM',
          Preview: picture(issue.stories[0]!),
          LinkedContent: contentOf(issue),
        })),
      },
    ],
  ])

  /**
   * Makes the app add this text to the page's user agent. The page then hides its back link, because the app displays a header
   * with a back button.
   */
  const belowHeader = [{Type: 'userAgentAppend', Secret: 'ORBEL_HEADER=true'}]

  // A name without a story does not fail here: its card has no `SuperTitle` and an empty headline,
  // while the picture and the link are still built from the name.
  const listStories = ({title, description, stories: keys}: Collection): List[] => [
    {
      Type: single,
      Title: title,
      Description: description,
      Cards: keys.map(name => ({
        Type: 'zkmContentSeriesCard',
        SuperTitle: stories.get(name)?.kicker,
        Title: toPlain(stories.get(name)?.headline ?? ''),
        Preview: picture(name),
        LinkedContent: {...pageAt(`read/${name}`), Credentials: belowHeader},
      })),
    },
  ]

  // Each collection needs at least one story, because the first one supplies the picture. The card
  // that opens in the browser builds its URL by hand and so leaves out the `pageQuery` that
  // `pageAt` would append.
  const overview: List[] = [
    {
      Type: single,
      Title: 'Collections',
      Cards: Object.entries(collections).map(([key, {title, stories: keys}]) => ({
        Type: 'zkmContentCard',
        SuperTitle: `${keys.length} stories`,
        Title: title,
        Preview: picture(keys[0]!, 'large'),
        LinkedContent: listAt(`collection-${key}`),
      })),
    },
    {
      Type: grid,
      Title: 'From the paper',
      Cards: [
        {
          Type: 'internalContentCard',
          Title: pictures.title,
          BackgroundColor: '#8fb5a3',
          Preview: image('cardCollections.jpg'),
          LinkedContent: listAt('pictures'),
        },
        editionCard(today),
        editionCard(editions.findPaper(1)),
        {
          Type: 'basicContentSeriesCard',
          Title: 'How our letters are made',
          SubTitle: 'A visit to the sorting table, in your browser',
          Preview: picture('letter-writer'),
          LinkedContent: {Type: 'externalBrowser/html', Url: `${site}/read/letter-writer`},
        },
      ],
    },
  ]

  // The parameters are capitalized so that the shorthand properties get the field names of a card.
  // An omitted title or subtitle is `undefined`, and `JSON.stringify` drops such properties.
  const plain = (Title: string | undefined, LinkedContent: Card, SubTitle?: string) => ({
    Type: 'basicContentCard',
    Title,
    SubTitle,
    LinkedContent,
  })
  const smallPrint = 'small-print/1'
  // Each code produces two cards in `counter`. For `E2`, one opens a page whose credentials come
  // from `card-credentials/refusal-E2`, and the other links to the list `refusal-E2`.
  const refusals = ['E2', 'E4', 'E5', 'E6', 'E16', 'E20', 'E21', 'E24', 'E26', 'E29', '429']
  // Collects unusual cards: different credentials, very long or missing titles, and types that
  // appear in no other list. Where `articleOf` is spread into a link, `cover: undefined` has to
  // come after it to remove the picture from the JSON.
  const counter: List[] = [
    {
      Title: 'Ways in',
      Cards: [
        plain('A pass within the address', {
          ...pageAt(`newsletters/pass/{token}/${smallPrint}`),
          Credentials: endpoint('pass'),
        }),
        plain('A pass that has ended', {
          ...pageAt(`newsletters/${smallPrint}`),
          Credentials: [{Type: 'authorizationHeader', Secret: 'Bearer yesterday'}],
        }),
        plain('Today’s front page, if you have it with you', {
          Type: 'viewerNavigation/html',
          ...articleOf(today),
          cover: undefined,
        }),
        plain('A picture that no card can open', {Type: 'image/jpeg', Url: picture('library-cat').Url}),
        plain(
          'A title that was meant to be shorter, before three colleagues added a thought each and the fourth one added Llanfairpwllgwyngyllgogerychwyrndrobwllllantysiliogogogoch',
          pageAt('newsletters/morning-boat/1'),
          'And a second line that goes on for as long as it takes to walk from the newsroom to the counter and back again',
        ),
        plain(undefined, pageAt('newsletters/morning-boat/2'), 'This one has no title'),
        {
          Type: 'zkmContentSeriesCard',
          Title: 'A title that was meant to be shorter, before three colleagues added a thought each',
          Preview: picture('column-queue'),
          LinkedContent: pageAt('newsletters/morning-boat/1'),
        },
        {
          Type: 'mainThumbnailCard',
          Title: 'Today’s front page, large',
          Preview: articleOf(today).cover,
          Date: new Date().toISOString(),
          LinkedContent: {Type: 'internalContent/html', ...articleOf(today), cover: undefined},
        },
        {Type: 'hologramCard', Title: 'Not yet'},
      ],
    },
    {
      Title: 'Pages that refuse',
      Cards: refusals.map(code =>
        plain(`The page says ${code}`, {...pageAt(`newsletters/${smallPrint}`), Credentials: endpoint(`refusal-${code}`)}),
      ),
    },
    {Title: 'Lists that refuse', Cards: refusals.map(code => plain(`The list says ${code}`, listAt(`refusal-${code}`)))},
  ]

  // `newsletter` and `home` share one array, so changing one in place would change the other. The
  // prefixes `letter-` and `collection-` keep generated names apart from the fixed ones, which
  // matters because a later entry with the same key replaces an earlier one.
  return new Map<string, List[]>([
    ['newsletter', newsletter],
    ['home', newsletter],
    ['collections', overview],
    ['pictures', listStories(pictures)],
    ['counter', counter],
    ...archives,
    ...Object.entries(collections).map(([key, one]): [string, List[]] => [`collection-${key}`, listStories(one)]),
  ])
}
