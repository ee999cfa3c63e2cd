import {expect, test} from 'vitest'

import {createShelf, isOnOffer, mainDownloadToken} from './shelf'

/** Returns the newspapers in the main list on a given day, newest first. */
function offerOn(firstDay: Date, day: Date) {
  const {packages, renew} = createShelf(firstDay)
  renew(day)
  return packages
    .filter(one => one.tokens.includes(mainDownloadToken) && one.daysOnOffer && isOnOffer(one, day))
    .map(({id, day, publications: [paper]}) => ({id, day, publication: paper!.id, edition: paper!.edition}))
}

test('newspapers keep their ids, dates and pages after a restart', () => {
  const dayAfter = (days: number) => new Date(2026, 11, 20 + days, 23, 30)
  for (let days = 0; days < 30; days++) {
    const [today, tomorrow] = [offerOn(dayAfter(0), dayAfter(days)), offerOn(dayAfter(0), dayAfter(days + 1))]
    expect(tomorrow[0]!.id).toBeGreaterThan(today[0]!.id)
    expect(today).toEqual(expect.arrayContaining(tomorrow.slice(1)))
    expect(new Set(tomorrow.map(({publication}) => publication)).size).toBe(8)
  }
})
