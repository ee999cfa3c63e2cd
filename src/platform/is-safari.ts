/** Only Safari has the class `GestureEvent`. */
export const isSafari = () => 'GestureEvent' in window
