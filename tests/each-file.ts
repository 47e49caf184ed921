import { prepareWalks } from './app'

// Runs anew before each file, whereas what the files import is loaded once for all.
prepareWalks()
