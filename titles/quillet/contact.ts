import {webDomain} from './addresses'

/** Where readers reach the customer service. */
export const contactEmail = `help@${webDomain}`
export const surveyEmail = `feedback@${webDomain}`
