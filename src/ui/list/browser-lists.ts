/** Phones lay out what another screen covers as if it were in sight, and read a list by the places of its rows. */
export {}
