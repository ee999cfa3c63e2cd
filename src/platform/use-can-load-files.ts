/** Whether stored pictures can be displayed. Only browsers must wait for this. */
export const useCanLoadFiles = () => true
