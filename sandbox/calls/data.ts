/*
 * Answers two read calls of the data service: the packages on offer for a download token, and
 * named profile values. The list call checks the body, narrows the shelf by token, offer and
 * preview state, and turns each remaining package into a record keyed by its id, with the
 * publications nested in the same way. One `now` is passed down through the whole request, so the
 * offer check and the expiration date use the same moment.
 */
import {withDataHeaders} from '#sandbox/calls/clients'
import {expectFields, number, oneOf, optional, text, truth} from '#sandbox/http/field-checks'
import {notFound, Refusal, type Routes} from '#sandbox/http/handler'
import {pageId} from '#sandbox/publisher/ids'
import {daysFrom} from '#sandbox/publisher/publication-days'
import {
  harbourDownloadToken,
  isOnOffer,
  mainDownloadToken,
  type Package,
  type Publication,
  specialsDownloadToken,
} from '#sandbox/publisher/shelf'
import {sheetsOf} from '#sandbox/publisher/versions'

/**
 * Sent as a JSON string inside `Value`, so a client has to parse it separately after parsing the
 * reply.
 */
const brands = {
  categories: [
    {label: 'Newspapers', brands: [{label: 'The Quillet', name: 'ZKQ'}]},
    {label: 'Weeklies', brands: [{label: 'The Quillet on Sunday', name: 'ZKS'}]},
  ],
}

/**
 * Built for each request because two of the URLs contain the origin. `{0}` to `{3}` have no dollar
 * sign, so they are sent literally as placeholders.
 */
const profileValues = (origin: string): Record<string, {Value: string; Description: string}[]> => ({
  Regio: [
    {Value: mainDownloadToken, Description: 'National'},
    {Value: harbourDownloadToken, Description: 'Harbour and coast'},
  ],
  Brands: [{Value: JSON.stringify(brands), Description: 'Brands'}],
  AdditionalDownloadTokens: [{Value: specialsDownloadToken, Description: 'Special editions'}],
  ShareUrl: [{Value: `${origin}/site/shared/{0}/{1}/{2}/{3}`, Description: 'Shared articles'}],
  ContactFormUrl: [{Value: `${origin}/site/contact/`, Description: 'Contact form'}],
  EmailSupport: [{Value: 'readers@quillet.invalid', Description: 'Reader service'}],
  SupportPhone1: [{Value: '00 555 0148', Description: 'Reader service'}],
  SupportPhone2: [{Value: '00 555 0149', Description: 'Subscriptions'}],
})

/**
 * Needs at least one sheet, because the thumbnail is the page id of the first. `shelfDays` counts
 * from noon local time on the edition's day, and a missing or zero value gives a null `ShelfDate`.
 */
function publicationRecord(publication: Publication, day: string) {
  return {
    PublicationName: publication.name,
    PublicationType: publication.type,
    PublicationTitleFormat: publication.format,
    ThumbnailPublicationPageId: pageId(publication.id, sheetsOf(publication)[0]!.number),
    Promoted: publication.promoted ?? false,
    Priority: publication.promoted ? 1 : 5,
    ShelfDate: publication.shelfDays ? `${daysFrom(new Date(`${day}T12:00:00`), publication.shelfDays)}T05:00:00Z` : null,
  }
}

/**
 * Maps the format names in requests to those on publications. The keys must stay equal to the
 * `oneOf` list in GetPublicationList, because the cast there hides a difference from the type
 * checker.
 */
const titleFormats = {Replica: 'NewsPaper', DaziDar: 'TabletOptimized', HtmlBundle: 'HtmlBundle'}
type ReadingFormat = keyof typeof titleFormats

/** Replaces the newspaper with its version in the user's preferred format, if that exists. */
function choosePublications({publications, otherFormats = []}: Package, preferred: ReadingFormat) {
  // For example, "DaziDar" looks for a publication with the format "TabletOptimized". Without a
  // match this is undefined, and the original newspaper stays. Publications of types other than
  // "Main" are kept in either case.
  const inFormat = otherFormats.find(({format}) => format === titleFormats[preferred])
  return publications.map(one => (one.type === 'Main' && inFormat) || one)
}

function packageRecord(contentPackage: Package, preferred: ReadingFormat, now: Date) {
  const {day} = contentPackage
  // The expiration date counts 90 days from the request, not from the edition's day, so it moves
  // forward with later requests.
  return {
    ContentPackageExpirationDate: `${daysFrom(now, 90)}T23:00:00Z`,
    ContentPackagePublishTime: `${day}T03:30:00Z`,
    ContentPackagePublicationDate: `${day}T00:00:00`,
    Version: contentPackage.version,
    PublishStatus: contentPackage.preview ? 'PREVIEW' : 'OK',
    PublicationTitleId: contentPackage.titleId,
    PublicationTitlePosition: contentPackage.titlePosition,
    Publications: Object.fromEntries(
      choosePublications(contentPackage, preferred).map(one => [one.id, publicationRecord(one, day)]),
    ),
  }
}

const dataService = '/{tenant}/Data/DataService.svc'

export const dataCalls = (shelf: Package[]): Routes => ({
  [`POST ${dataService}/GetPublicationList`]: withDataHeaders(({body}) => {
    const {DownloadToken, Preview, PreferredFormat} = expectFields('GetPublicationList', body, {
      DownloadToken: text,
      Preview: truth,
      UserId: number,
      SessionId: optional(text),
      AppVersion: text,
      Device: text,
      PreferredFormat: oneOf('Replica', 'DaziDar', 'HtmlBundle'),
    })
    const now = new Date()
    // With `Preview` set, previews are added to the normal packages; they don't replace them.
    const packages = shelf.filter(
      one => one.tokens.includes(String(DownloadToken)) && isOnOffer(one, now) && (Preview || !one.preview),
    )
    // An empty result is an error for the client, not an empty list.
    if (!packages.length) throw new Refusal(400, {error: `There are no editions for the download token ${DownloadToken}.`})
    return {
      body: {
        ContentPackages: Object.fromEntries(
          packages.map(one => [one.id, packageRecord(one, PreferredFormat as ReadingFormat, now)]),
        ),
      },
    }
  }),

  [`GET ${dataService}/GetProfileValues/{type}`]: withDataHeaders(({params, origin}) => {
    const values = profileValues(origin)[params.type!]
    if (!values) throw notFound(`profile value ${params.type}`)
    return {body: values}
  }),
})
