import {config} from '#/core/config/config'

const TEXTS = 'login.content'

/** Some titles let their readers sign in with a name. */
export const takesOnlyEmail = () => config.login.loginValidation === true

/** One "@" with something before it, and a "." with something on each side after it. */
const isEmail = (text: string) => /^[^@]+@[^@]+\.[^@]+$/.test(text)

export function validateEmail(text: string) {
  if (!takesOnlyEmail()) return text && text === text.trim() ? '' : `${TEXTS}.noValidation.errors.emptyInput`
  if (!text) return `${TEXTS}.errors.emptyEmail`
  return isEmail(text) ? '' : `${TEXTS}.errors.emailFormat`
}

export const validatePassword = (text: string) => (text ? '' : `${TEXTS}.errors.emptyPassword`)
