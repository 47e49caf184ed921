// Runs beside the pages, also when none is open. One file for each thing that it does.
import './app-page'
import './notifications'
