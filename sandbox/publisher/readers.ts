export interface Reader {
  subscriptionId: number
  name: string
  email: string
  password: string
  /** False for users who have an account without a subscription. */
  isSubscriber: boolean
}

/** Demo accounts. The login page lists them. */
export const demoReaders: Reader[] = [
  {subscriptionId: 4201, name: 'Ida Marrow', email: 'ida@quillet.invalid', password: 'night train', isSubscriber: true},
  {subscriptionId: 4202, name: 'Tom Ferris', email: 'tom@quillet.invalid', password: 'post boat', isSubscriber: false},
]

/** First subscription id for accounts that users create on the login page. Each of them has a trial subscription. */
const FIRST_TRIAL = 5000

export type Found = {reader: Reader} | {refusal: string}

export function createReaders() {
  const readers = [...demoReaders]
  const findByEmail = (email: string) => readers.find(reader => reader.email === email.trim().toLowerCase())
  return {
    /** Simulates errors: signing in as `e21@quillet.invalid` is refused with the code E21, whatever the password is. */
    signIn(email: string, password: string): Found {
      const wanted = /^e(\d+)@quillet\.invalid$/i.exec(email)
      if (wanted) return {refusal: `E${wanted[1]}`}
      if (!email || !password) return {refusal: 'E26'}
      const reader = findByEmail(email)
      if (!reader) return {refusal: 'E6'}
      return reader.password === password ? {reader} : {refusal: 'E7'}
    },
    signUp(name: string, email: string, password: string): Found {
      if (!name.trim() || !email.includes('@') || password.length < 6) return {refusal: 'E26'}
      if (findByEmail(email)) return {refusal: 'E7'}
      const subscriptionId = FIRST_TRIAL + (Date.now() % 1_000_000)
      const reader = {subscriptionId, name: name.trim(), email: email.trim().toLowerCase(), password, isSubscriber: true}
      readers.push(reader)
      return {reader}
    },
    /** Accounts are lost when the server restarts, but trial subscriptions are still recognised by their id. */
    find: (subscriptionId: number): Pick<Reader, 'isSubscriber'> | undefined =>
      readers.find(reader => reader.subscriptionId === subscriptionId) ??
      (subscriptionId >= FIRST_TRIAL ? {isSubscriber: true} : undefined),
  }
}

export type Readers = ReturnType<typeof createReaders>
