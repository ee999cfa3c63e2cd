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

const NO_ERRORS = {email: '', password: '', general: ''}
const validators = {email: validateEmail, password: validatePassword}
const translateIfSet = (key: string) => (key ? t(key) : '')

const getErrorMessage = (error: unknown) =>
  isTError(error) ? error.customMessage || ErrorCodes.getUserMessageData(error.code)?.message : undefined

/** Errors and event handlers of the login form. */
export function useLoginForm() {
  const dispatch = useDispatch()
  const emailInput = useRef<StyledInputRef>(null)
  const passwordInput = useRef<StyledInputRef>(null)
  const [errors, setErrors] = useState(NO_ERRORS)
  /** Whether an input is validated when it loses focus. False after a tap on "forgot password". */
  const isValidationOn = useRef(true)

  const loginError = useSelector(selectSubscriptionError)
  const [shownLoginError, setShownLoginError] = useState(loginError)
  if (loginError !== shownLoginError) {
    setShownLoginError(loginError)
    const message = getErrorMessage(loginError)
    if (message) setErrors({...errors, general: message})
  }

  const getValues = () => ({email: emailInput.current?.value() ?? '', password: passwordInput.current?.value() ?? ''})
  const showOfflineError = () => setErrors({...NO_ERRORS, general: t('noInternet')})

  function logIn() {
    Keyboard.dismiss()
    if (!isInternetAccessible()) return showOfflineError()
    const credentials = getValues()
    const emailError = validateEmail(credentials.email)
    const passwordError = validatePassword(credentials.password)
    if (!emailError && !passwordError) return void dispatch(validateSubscriptionStart(credentials))
    setErrors({...NO_ERRORS, email: translateIfSet(emailError), password: translateIfSet(passwordError)})
  }

  function handleBlur(field: Field) {
    const errorKey = isValidationOn.current && validators[field](getValues()[field])
    if (errorKey) setErrors(previousErrors => ({...previousErrors, [field]: t(errorKey)}))
    isValidationOn.current = true
  }

  function handleSubmit(field: Field) {
    handleBlur(field)
    const values = getValues()
    // If both fields are filled in, submits the form without moving the focus, because focusing an input clears the form's error
    // message.
    if (values.email && values.password) return logIn()
    if (field === 'email') passwordInput.current?.focus()
    else passwordInput.current?.blur()
  }

  const getInputProps = (field: Field) => ({
    ref: field === 'email' ? emailInput : passwordInput,
    error: errors[field],
    onFocus: () => setErrors(previousErrors => ({...previousErrors, [field]: '', general: ''})),
    onBlur: () => handleBlur(field),
    onSubmitEditing: () => handleSubmit(field),
  })

  return {
    getInputProps,
    generalError: errors.general,
    logIn,
    showOfflineError,
    stopValidation() {
      setErrors(NO_ERRORS)
      isValidationOn.current = false
    },
  }
}
