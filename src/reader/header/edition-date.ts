import {config} from '#/core/config/config'
import {isTablet} from '#/core/device/device-info'
import {formatDateWithLocale} from '#/i18n/dates'

const getPattern = () => {
  const {viewerDateFormatPhone, viewerDateFormatTablet} = config.dateFormatting
  return isTablet() ? viewerDateFormatTablet : viewerDateFormatPhone
}

export const formatEditionDate = (date: Date, pattern?: string) =>
  formatDateWithLocale(date, pattern || getPattern(), /* capitalise */ true) ?? ''

/** An edition without a date counts as today's. */
export const isSunday = (date: Date) => (Number.isNaN(date.getTime()) ? new Date() : date).getDay() === 0
