/*
 * Answers ad requests with the addresses of two pictures, a click link and an impression tracker,
 * all pointing back to this server. When those addresses are requested, the routes serve the
 * picture, count the impression, or count the click and redirect to the advertiser's page. The
 * counts are held in memory, shared by the routes of one `campaignCalls()` call, and can be read
 * at `/sandbox/campaigns`.
 */
import {readFile} from 'node:fs/promises'
import path from 'node:path'
import {setTimeout as wait} from 'node:timers/promises'

import {contentFolder} from '#sandbox/content/library'
import {typeOf} from '#sandbox/http/application-files'
import {notFound, type Routes} from '#sandbox/http/handler'
import {campaigns} from '#sandbox/publisher/campaigns'

/**
 * The simulated ad server. It returns the advertisements that the app displays between the pages, and counts impressions and
 * clicks.
 */
export function campaignCalls(): Routes {
  const counts: Record<string, {seen: number; followed: number}> = {}
  const find = (name = '') => {
    const campaign = Object.hasOwn(campaigns, name) ? campaigns[name] : undefined
    if (!campaign) throw notFound(`campaign "${name}"`)
    // The campaign is copied, but `count` is the object stored in `counts`, so incrementing it in
    // a route changes the shared total. Any lookup creates the entry, so a campaign that was only
    // requested is listed with zeros.
    return {...campaign, count: (counts[name] ??= {seen: 0, followed: 0})}
  }
  return {
    'GET /ads/offers/{name}': async ({params: {name}, origin}) => {
      const {advert, after = 0, kind = 'responsiveImage'} = find(name)
      // The delay also applies to campaigns of the kind `nothing`, so a late empty answer can be
      // simulated.
      await wait(after)
      if (kind === 'nothing') return {status: 404, body: {reason: 'There is no campaign for this ad unit.'}}
      const picture = (shape: string) => ({url: `${origin}/ads/pictures/${advert}-${shape}.jpg`})
      const creativeContent = {
        type: kind,
        clickUrl: `${origin}/ads/follow/${name}`,
        imagePortrait: picture('upright'),
        imageLandscape: picture('wide'),
        impressionTracker: `${origin}/ads/seen/${name}`,
      }
      return {body: {creativeContent}}
    },
    'GET /ads/pictures/{name}': async ({params: {name = ''}}) => {
      // Only the last part of the name is used, and a failed read becomes a not-found error.
      const body = await readFile(path.join(contentFolder, 'made/posters', path.basename(name))).catch(() => undefined)
      if (!body) throw notFound(`picture "${name}"`)
      return {headers: {'Content-Type': typeOf(name), 'Cache-Control': 'max-age=86400'}, body}
    },
    'GET /ads/seen/{name}': ({params}) => {
      find(params.name).count.seen++
      return {status: 204}
    },
    'GET /ads/follow/{name}': ({params}) => {
      const {advert, count} = find(params.name)
      count.followed++
      return {status: 302, headers: {Location: `/advertisers/${advert}`}}
    },
    'GET /sandbox/campaigns': () => ({body: counts}),
  }
}
