/** Nothing here prints to a file: only the print dialog is left. */
export const PRINTER_MISSING = 'PRINTER_MISSING'
/** The back end, which prints for a browser, gave no answer. */
export const PRINTER_UNREACHABLE = 'PRINTER_UNREACHABLE'
