export interface Reader {
  subscriptionId: number
  name: string
  email: string
  password: string
  /** Has paid; everybody else has an account only. */
  isSubscriber: boolean
}

/** For trying things out; the login page names them. */
export const demoReaders: Reader[] = [
  {subscriptionId: 4201, name: 'Ida Marrow', email: 'ida@quillet.invalid', password: 'night train', isSubscriber: true},
  {subscriptionId: 4202, name: 'Tom Ferris', email: 'tom@quillet.invalid', password: 'post boat', isSubscriber: false},
]

/** From here on the numbers of those who signed up by themselves, each with a trial subscription. */
const FIRST_TRIAL = 5000

export type Found = {reader: Reader} | {refusal: string}

export function createReaders() {
  const readers = [...demoReaders]
  const findByEmail = (email: string) => readers.find(reader => reader.email === email.trim().toLowerCase())
  return {
    /** "e21@quillet.invalid" is refused with that code, whatever the password. */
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
    /** A trial outlives a restart of this server, as far as it can be told from its number. */
    find: (subscriptionId: number): Pick<Reader, 'isSubscriber'> | undefined =>
      readers.find(reader => reader.subscriptionId === subscriptionId) ??
      (subscriptionId >= FIRST_TRIAL ? {isSubscriber: true} : undefined),
  }
}

export type Readers = ReturnType<typeof createReaders>
