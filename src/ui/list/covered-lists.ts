/** Phones lay out what another screen covers as if it were in sight. */
export {}
