/** The ad server's response for an ad unit. */
interface Campaign {
  /**
   * Several ad units can share an advertisement: `last-word` and `latecomer` both have `sleeper`.
   */
  advert: string
  /** Delay of the response in milliseconds. */
  after?: number
  /** By default, the advertisement is an image, with a version for each orientation. */
  kind?: 'video' | 'nothing'
}

/**
 * The keys are the ad unit ids that `adConfiguration` passes to `picture`, which makes them the
 * last part of the request URL, as in `/ads/offers/food-first`. Renaming a unit means changing it
 * in both places.
 */
export const campaigns: Record<string, Campaign> = {
  'double-page-left': {advert: 'boots'},
  'double-page-right': {advert: 'clock'},
  'food-first': {advert: 'tea'},
  'last-word': {advert: 'sleeper'},
  latecomer: {advert: 'sleeper', after: 8000},
  film: {advert: 'books', kind: 'video'},
  'sold-out': {advert: 'bank', kind: 'nothing'},
}

/**
 * Describes a position in the `GAM` section, which names an ad unit path where `picture` gives a
 * request URL. As `more` is spread last, it can add fields and also override the fixed ones.
 */
const native = (adUnitId: string, adPosition: number, more: object = {}) => ({
  adUnitId: `/7100/quillet/${adUnitId}`,
  adPosition,
  formatId: '12000001',
  ...more,
})

/** Returns the ad positions between the pages of editions, as part of the remote configuration. */
export function adConfiguration(origin: string) {
  // The origin must come without a trailing slash, because the path adds its own: `film` becomes
  // `${origin}/ads/offers/film`.
  const picture = (adUnitId: string, adPosition: number, more: object = {}) => ({
    adUnitId,
    adPosition,
    adRequestUrl: `${origin}/ads/offers/${adUnitId}`,
    ...more,
  })
  // Shared by all `reader` entries of both sections, which then differ in `format` and in their
  // ads.
  const main = {type: 'MAIN', regions: 'ALL'}
  return {
    SCOREMEDIA: {
      adLabel: true,
      reader: [
        {
          ...main,
          format: 'REPLICA',
          ads: [
            picture('double-page-left', 9, {preLoadOnKiosk: true}),
            picture('double-page-right', 11),
            picture('food-first', 1, {adCategory: 'Food'}),
            picture('sold-out', 3),
            picture('film', 17),
            picture('latecomer', 19),
          ],
        },
        {...main, format: 'NEXTGEN', ads: [picture('last-word', 12)]},
        {...main, format: 'HTMLBUNDLE', ads: [picture('last-word', 1, {adCategory: 'Sport'})]},
      ],
    },
    GAM: {
      adLabel: true,
      debugKey: 'test',
      reader: [
        {
          ...main,
          format: 'REPLICA',
          ads: [native('world', 1, {adCategory: 'World'})],
          bannerAds: [
            {
              adPosition: 13,
              android: {
                phone: {adUnitId: '/7100/quillet/phone', adSize: '300x250', customTargeting: {section: 'books'}},
                tablet: {adUnitId: '/7100/quillet/tablet', adSize: '300x600', customTargeting: {section: 'books'}},
              },
            },
          ],
        },
      ],
    },
  }
}
