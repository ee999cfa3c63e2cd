/** On a phone the next screen moves in, and is not there yet for a second tap. */
export {}
