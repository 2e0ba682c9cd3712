/** Nothing here prints to a file: only the print dialog is left. */
export const PRINTER_MISSING = 'PRINTER_MISSING'
/** The back end prints for the machine that it runs on, and for no other. */
export const PRINTER_PRIVATE = 'PRINTER_PRIVATE'
/** The back end has many pages to print already. */
export const PRINTER_BUSY = 'PRINTER_BUSY'
/** The back end, which prints for a browser, gave no answer. */
export const PRINTER_UNREACHABLE = 'PRINTER_UNREACHABLE'
