// Loads the rest of an article for users who have a token, and shows everybody else how to get access.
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

/** Tries the token in the page's context first, then a new one. */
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
  // The user may have signed in or out in the meantime.
  if (rest) place.outerHTML = rest
  else if (isGuest()) offer('Sign in to read on. A new account reads four weeks for free.', {canSignIn: true})
  else if (refusal === 'NOT_AUTHORISED') offer('Your account has no subscription. Our readers’ clerks will gladly help.')
  else offer('The rest of the story can’t be had just now.', {canTryAgain: true})
}

for (const [prompt, button] of Object.entries(buttons)) {
  button.onclick = () => window.OrbelAppSDK.paywall.triggerLogin(prompt)
}
tryAgain.onclick = show
/** Reacts only to sign-ins and sign-outs: each new token also triggers the `user` event, and `show` may request one. */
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
