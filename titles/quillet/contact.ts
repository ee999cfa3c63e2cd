/** Where readers reach the customer service. */
export const contactEmail = 'help@thequillet.example'
