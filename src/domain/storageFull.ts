/**
 * How phones, browsers and SQLite say that there is no room left; Chromium at times only by its "data pipe". Language
 * models have a "current quota" of their own.
 */
export const STORAGE_FULL =
  /no space left|ENOSPC|(storage|the|its) quota|QuotaExceeded|write data to data pipe|disk is full/i

/** Takes the error, or what has been kept of its message. */
export const isStorageFull = (error: unknown): boolean => STORAGE_FULL.test(String(error))
