/** The page itself came over the network, so there is nothing left to warm up. */
export async function warmUpNetwork(): Promise<void> {}
