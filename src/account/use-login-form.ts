import {useRef, useState} from 'react'
import {Keyboard} from 'react-native'
import {useDispatch, useSelector} from 'react-redux'

import {isTError} from '#/backend/errors/coded-error'
import {ErrorCodes} from '#/backend/errors/error-alerts'
import {validateSubscriptionStart} from '#/backend/user/user-info-actions'
import {selectSubscriptionError} from '#/backend/user/user-selectors'
import {isInternetAccessible} from '#/core/device/connection-info'
import {t} from '#/i18n/translate'
import type {StyledInputRef} from '#/ui/widgets/StyledInput'

import {validateEmail, validatePassword} from './validation'

type Field = 'email' | 'password'

const NONE = {email: '', password: '', general: ''}
const validate = {email: validateEmail, password: validatePassword}
const translated = (key: string) => (key ? t(key) : '')

const messageOf = (error: unknown) =>
  isTError(error) ? error.customMessage || ErrorCodes.getUserMessageData(error.code)?.message : undefined

/** Errors and event handlers of the login form. */
export function useLoginForm() {
  const dispatch = useDispatch()
  const email = useRef<StyledInputRef>(null)
  const password = useRef<StyledInputRef>(null)
  const [errors, setErrors] = useState(NONE)
  /** Whether an input is validated when it loses focus. False after a tap on "forgot password". */
  const isChecking = useRef(true)

  const loginError = useSelector(selectSubscriptionError)
  const [shownLoginError, setShownLoginError] = useState(loginError)
  if (loginError !== shownLoginError) {
    setShownLoginError(loginError)
    const general = messageOf(loginError)
    if (general) setErrors({...errors, general})
  }

  const read = () => ({email: email.current?.value() ?? '', password: password.current?.value() ?? ''})
  const showOffline = () => setErrors({...NONE, general: t('noInternet')})

  function logIn() {
    Keyboard.dismiss()
    if (!isInternetAccessible()) return showOffline()
    const typed = read()
    const [emailError, passwordError] = [validateEmail(typed.email), validatePassword(typed.password)]
    if (!emailError && !passwordError) return void dispatch(validateSubscriptionStart(typed))
    setErrors({...NONE, email: translated(emailError), password: translated(passwordError)})
  }

  function leave(field: Field) {
    const error = isChecking.current && validate[field](read()[field])
    if (error) setErrors(shown => ({...shown, [field]: t(error)}))
    isChecking.current = true
  }

  function submit(field: Field) {
    leave(field)
    const typed = read()
    // If both fields are filled in, submits the form without moving the focus, because focusing an input clears the form's error
    // message.
    if (typed.email && typed.password) return logIn()
    if (field === 'email') password.current?.focus()
    else password.current?.blur()
  }

  const propsOf = (field: Field) => ({
    ref: field === 'email' ? email : password,
    error: errors[field],
    onFocus: () => setErrors(shown => ({...shown, [field]: '', general: ''})),
    onBlur: () => leave(field),
    onSubmitEditing: () => submit(field),
  })

  return {
    propsOf,
    generalError: errors.general,
    logIn,
    showOffline,
    stopChecking() {
      setErrors(NONE)
      isChecking.current = false
    },
  }
}
