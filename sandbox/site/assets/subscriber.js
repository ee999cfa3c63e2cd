// Loads the rest of an article if the user has an access token. Otherwise, the page explains how to get access.
const TOKEN = 'newsContent'
const place = document.getElementById('rest')
const text = document.getElementById('offer-text')
const tryAgain = document.getElementById('try-again')
const buttons = {login: document.getElementById('sign-in'), register: document.getElementById('sign-up')}

const fetchRest = token => fetch(place.dataset.address, {headers: {Authorization: `Bearer ${token}`}})

const offer = (words, {canSignIn = false, canTryAgain = false} = {}) => {
  text.textContent = words
  for (const button of Object.values(buttons)) button.hidden = !canSignIn
  tryAgain.hidden = !canTryAgain
}

/** Tries the token from the page's context first. If it is refused, requests a new one. */
async function findRest() {
  const {paywall, context} = window.OrbelAppSDK
  const known = context.user.tokens[TOKEN]?.token
  const reply = known && (await fetchRest(known))
  if (reply?.ok) return reply.text()
  const fresh = await paywall.refreshToken(TOKEN)
  const second = await fetchRest(fresh.token)
  if (!second.ok) throw new Error(`The rest of the story: status ${second.status}`)
  return second.text()
}

const isGuest = () => !window.OrbelAppSDK.context.user.loggedIn

async function show() {
  if (!place.isConnected) return
  let refusal
  const rest = isGuest() ? undefined : await findRest().catch(error => void (refusal = error.message))
  // Checks again whether the user is signed in: they may have signed in or out during the requests.
  if (rest) place.outerHTML = rest
  else if (isGuest()) offer('Sign in to read on. A new account reads four weeks for free.', {canSignIn: true})
  else if (refusal === 'NOT_AUTHORISED') offer('Your account has no subscription. Our readers’ clerks will gladly help.')
  else offer('The rest of the story can’t be had just now.', {canTryAgain: true})
}

for (const [prompt, button] of Object.entries(buttons)) {
  button.onclick = () => window.OrbelAppSDK.paywall.triggerLogin(prompt)
}
tryAgain.onclick = show
/**
 * Calls `show` again only when the user signs in or out. The `user` event is also sent for each new token, and `show` itself may
 * request one, which would cause an endless loop.
 */
const start = () => {
  let wasGuest = isGuest()
  show()
  window.OrbelAppSDK.addListener('user', () => {
    if (isGuest() === wasGuest) return
    wasGuest = isGuest()
    show()
  })
}
if (window.OrbelAppSDK?.context.user) start()
else addEventListener('orbelappsdk_status', start, {once: true})
