/** Begins the message of a walk whose page has failed by itself. */
export const FAULTS = 'faults in the code of the page'
