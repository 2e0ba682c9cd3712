/**
 * How phones, browsers and Node say that an address was not reached. Aborted requests count: without a connection they
 * end by their time limit.
 */
export const CONNECTION_FAILURE =
  /AbortError|aborted|请求超时|network request failed|network interrupted|fetch failed|Failed to fetch|Load failed|NetworkError|ECONNREFUSED|ENOTFOUND|ETIMEDOUT|timeout|timed out/i
