import {startApplication} from '../../e2e/application'
import {buildWeb} from '../build-web'
import {scrollThrough} from './long-archive'
import type {Measure} from './measure'

const ARTICLES = 500

const articles = Array.from({length: ARTICLES}, (_, index) => ({
  ContentReference: `article-${index}`,
  ContentPackageId: 700_000 + (index % 90),
  PublicationId: 800_000 + (index % 90),
  PublicationPageId: index + 1,
  ContentId: index + 1,
  Section: 'News',
  Title: `Article ${index + 1}, ${'which has a headline of some length '.repeat((index % 3) + 1)}`,
  Summary: 'The first words of the story, as long as they usually are. '.repeat((index % 4) + 1),
  PublicationDate: '2026-03-12T00:00:00',
  Markers: {Bookmark: {ContentType: 'article', Timestamp: '2026-03-12T08:00:00Z'}},
}))

/** Measures a fast scroll through a long list of saved articles that have all been displayed before. */
export default async function savedArticles(): Promise<Measure[]> {
  const app = await startApplication(await buildWeb('build/showcase', 'showcase'))
  const {context, page, open} = await app.reader()
  // Functions that run in the page contain calls of `__name()`, which tsx has inserted. This defines `__name()` in the page.
  await context.addInitScript('globalThis.__name = value => value')
  await context.route('**/article/marker/overview?*', route => route.fulfill({json: {Data: articles, NextPageReference: null}}))
  await open()
  await app.passShowcaseStart(page)
  await page.getByRole('tab', {name: 'Saved'}).click()
  await page.getByRole('link', {name: 'Log in'}).click()
  await page.getByLabel('Email address').fill('ida@quillet.invalid')
  await page.getByTestId('Login-StyledInput-Password').fill('night train')
  await page.getByTestId('Login-LoginButton').click()
  await page.getByTestId('SavedArticle').first().waitFor()
  await page.waitForTimeout(1000)
  await scrollThrough(page)
  const value = await scrollThrough(page)
  await app.stop()
  return [{name: 'Late frames, 500 saved articles', value, unit: '%', aim: 5}]
}
