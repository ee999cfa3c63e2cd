import {webDomain} from './addresses'

/** Email addresses of the customer service. */
export const contactEmail = `help@${webDomain}`
export const surveyEmail = `feedback@${webDomain}`
