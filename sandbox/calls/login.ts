/*
 * Leads a user from the app through the login pages and back. The app first asks for a page URL,
 * which carries the journey, the user and the kind of client in its query. The pages receive that
 * query again with each form, so no login state is kept on the server in between. A successful
 * login signs in the user's session and redirects to a link with the subscription, while a
 * correctable error shows the form again.
 */
import {baseAddress, withDataHeaders} from '#sandbox/calls/clients'
import {type Handler, type Call, Refusal, type Reply, type Routes} from '#sandbox/http/handler'
import type {Found, Readers} from '#sandbox/publisher/readers'
import type {Sessions} from '#sandbox/publisher/sessions'
import {forgottenPage, sentPage, signInPage, signOutPage, signUpPage} from '#sandbox/site/pages/login'

const queryOf = ({query}: Call) => new URLSearchParams(query).toString()
/**
 * A missing body gives an empty object, so the handlers fall back to empty strings for absent
 * fields.
 */
const typed = ({body}: Call) => Object.fromEntries(new URLSearchParams(String(body ?? '')))

/**
 * Only the codes listed here are treated as correctable. Adding one keeps the user on the form
 * instead of returning the error to the app.
 */
const problems: Record<string, string> = {
  E6: 'There is no account with this e-mail address.',
  E7: 'The password is incorrect.',
  E26: 'Please fill in all fields.',
}

/**
 * The publisher's login pages, and the endpoints that return their URLs. After a login, the pages redirect to a link that starts
 * with `linkPrefix`.
 */
export function loginCalls(readers: Readers, sessions: Sessions, linkPrefix: string): Routes {
  /** On phones, the link opens the app by its URL scheme. Browsers are redirected to a page that passes the link to the app. */
  function returnTo(path: 'login' | 'logout', {query}: Call, facts: Record<string, string>): Reply {
    const link = `${linkPrefix}${path}?${new URLSearchParams({...facts, journey_id: query.journey ?? ''})}`
    // For browsers the whole link becomes one encoded parameter, so its own `&` and `=` aren't
    // read as part of the outer URL. Status 303 makes the client follow with GET after the posted
    // form.
    const Location = query.from === 'browser' ? `/app-link.html?${new URLSearchParams({url: link})}` : link
    return {status: 303, headers: {Location}}
  }

  /** If the user can correct the error, the login page shows it. All other results are returned to the app. */
  function end(found: Found, call: Call, again: (problem: string) => Reply): Reply {
    if ('refusal' in found) {
      const problem = problems[found.refusal]
      if (problem) return again(problem)
      return returnTo('login', call, {
        error: found.refusal,
        error_description: 'Your subscription can’t be used in the app.',
      })
    }
    // Reached only without a refusal. The user id comes from the page's query, where `leadTo` put
    // it.
    sessions.signIn(Number(call.query.user))
    const {subscriptionId, name, email} = found.reader
    return returnTo('login', call, {
      subscription_id: String(subscriptionId),
      subscription_reference: `Q-${subscriptionId}`,
      subscription_user_reference: `R-${subscriptionId}`,
      subscription_user_name: email,
      subscription_friendly_name: name,
    })
  }

  const leadTo = (page: (call: Call) => string): Handler =>
    withDataHeaders(call => {
      baseAddress(call)
      const {user_id, session_id, journey_id, device} = call.query
      // Missing parameters give 400 before the session is checked, so they aren't mistaken for an
      // expired session.
      if (!journey_id || !device) throw new Refusal(400, {error: 'journey_id and device are required.'})
      if (!sessions.holds(user_id, session_id)) throw new Refusal(403, {detail: 'E1'})
      // Only browsers send this header.
      const from = call.headers['sec-fetch-site'] ? 'browser' : 'phone'
      return {body: {Uri: `${call.origin}${page(call)}?${new URLSearchParams({journey: journey_id, from, user: user_id!})}`}}
    })

  return {
    'GET /{tenant}/oidc/new': leadTo(({query}) => (query.sign_up === 'true' ? '/login/new' : '/login/')),
    'GET /{tenant}/oidc/logout/new': leadTo(() => '/login/out'),

    'GET /login/': call => signInPage(queryOf(call)),
    'POST /login/': call => {
      const values = typed(call)
      const found = readers.signIn(values.email ?? '', values.password ?? '')
      // The typed values go back to the page along with the problem.
      return end(found, call, problem => signInPage(queryOf(call), {values, problem}))
    },
    'GET /login/new': call => signUpPage(queryOf(call)),
    'POST /login/new': call => {
      const values = typed(call)
      const found = readers.signUp(values.name ?? '', values.email ?? '', values.password ?? '')
      // At sign-up, E7 means that the address is taken, so the usual text about the password would
      // mislead. The code must still be in `problems`, or `end` would return to the app without
      // calling this function.
      const problem =
        'refusal' in found && found.refusal === 'E7' ? 'An account with this e-mail address already exists.' : undefined
      return end(found, call, usual => signUpPage(queryOf(call), {values, problem: problem ?? usual}))
    },
    'GET /login/forgotten': () => forgottenPage(),
    'POST /login/forgotten': () => sentPage(),
    'GET /login/out': () => signOutPage(),
    'POST /login/out': call => returnTo('logout', call, {}),
  }
}
