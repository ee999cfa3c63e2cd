import {config} from '#/core/config/config'

const TEXTS = 'login.content'

/** If false, the login form also accepts user names. */
export const acceptsOnlyEmail = () => config.login.loginValidation === true

/** An "@" with text before it, followed by a "." with text on both sides. */
const isEmail = (text: string) => /^[^@]+@[^@]+\.[^@]+$/.test(text)

export function validateEmail(text: string) {
  if (!acceptsOnlyEmail()) return text && text === text.trim() ? '' : `${TEXTS}.noValidation.errors.emptyInput`
  if (!text) return `${TEXTS}.errors.emptyEmail`
  return isEmail(text) ? '' : `${TEXTS}.errors.emailFormat`
}

export const validatePassword = (text: string) => (text ? '' : `${TEXTS}.errors.emptyPassword`)
