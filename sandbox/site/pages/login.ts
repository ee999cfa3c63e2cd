/*
 * Builds the pages for signing in, creating an account, signing out and requesting a new password.
 * The exported functions merely choose title, fields and links, and `form` turns them into a page
 * that posts back to its own URL. After a failed attempt, the caller passes the earlier values and
 * a problem, and the same page is shown again with both. The login attempt's query string is
 * handed from page to page in the links, so that switching between signing in and signing up
 * doesn't lose it.
 */
import {demoReaders} from '#sandbox/publisher/readers'
import {escape, page} from '#sandbox/site/page'

/**
 * These functions receive no site from their callers. The common page needs one for its links and
 * scripts, for which the address is enough, so the list of articles stays empty.
 */
const site = {address: '/site', articles: []}

interface Field {
  name: string
  label: string
  type: string
  /** Helps password managers to fill in the field. */
  autocomplete: string
}

const name: Field = {name: 'name', label: 'Your name', type: 'text', autocomplete: 'name'}
const email: Field = {name: 'email', label: 'Email address', type: 'email', autocomplete: 'username'}
const password: Field = {name: 'password', label: 'Password', type: 'password', autocomplete: 'current-password'}
/**
 * Keeps the field name `password`, so both forms submit it under the same name. `new-password`
 * tells password managers to suggest a password instead of filling in a stored one.
 */
const newPassword: Field = {...password, label: 'Password, at least 6 characters', autocomplete: 'new-password'}

interface Form {
  title: string
  fields: Field[]
  button: string
  values?: Record<string, string>
  /** Error message of the last attempt. */
  problem?: string
  /** HTML that is inserted below the form. */
  after?: string
}

/** The form is submitted to the URL of its own page, which contains the id of the login attempt. */
function form({title, fields, button, values = {}, problem, after = ''}: Form) {
  // Earlier input is filled in again after an error, except passwords, which are never written
  // into the HTML.
  const inputs = fields.map(
    ({name, label, type, autocomplete}) => `
    <label for="${name}">${label}</label>
    <input id="${name}" name="${name}" type="${type}" autocomplete="${autocomplete}" autocapitalize="off"
      spellcheck="false" required value="${type === 'password' ? '' : escape(values[name] ?? '')}">`,
  )
  const body = `
<form class="login" method="post">
  <h1>${title}</h1>
  ${problem ? `<p class="problem" role="alert">${escape(problem)}</p>` : ''}
  ${inputs.join('')}
  <button type="submit">${button}</button>
  ${after}
</form>`
  // A form with a problem is answered with 422, so that a failed attempt can be told from a first
  // visit by its status alone.
  return page({title, site, body, status: problem ? 422 : 200})
}

const demo = `
<aside><h2>Just looking?</h2>
${demoReaders
  .map(
    reader =>
      `<p>${reader.name} ${reader.isSubscriber ? 'subscribes' : 'has an account only'}:<br><b>${reader.email}</b>, password <b>${reader.password}</b></p>`,
  )
  .join('')}
</aside>`

type Answers = Pick<Form, 'values' | 'problem'>

/**
 * `answers` is spread first, so the fixed properties after it win. The query is escaped because it
 * stands in an attribute; the browser restores it when the link is followed.
 */
export const signInPage = (query: string, answers: Answers = {}) =>
  form({
    ...answers,
    title: 'Sign in',
    fields: [email, password],
    button: 'Sign in',
    after: `<nav><a href="/login/forgotten">Forgotten password?</a><a href="/login/new?${escape(query)}">Create an account</a></nav>${demo}`,
  })

export const signUpPage = (query: string, answers: Answers = {}) =>
  form({
    ...answers,
    title: 'Create an account',
    fields: [name, email, newPassword],
    button: 'Read four weeks for free',
    after: `<nav><a href="/login/?${escape(query)}">I have an account</a></nav>`,
  })

export const signOutPage = () => form({title: 'Sign out of The Quillet?', fields: [], button: 'Sign out'})

export const forgottenPage = () => form({title: 'Forgotten password', fields: [email], button: 'Send me a new one'})

/**
 * The text is the same whether or not the address is known, so the page doesn't reveal who has an
 * account.
 */
export const sentPage = () =>
  page({
    title: 'Forgotten password',
    site,
    body: '<h1>Look into your letter box</h1><p>If we know this address, a new password is on its way.</p>',
  })
