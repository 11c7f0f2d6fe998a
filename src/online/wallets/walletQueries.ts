/** What customers have at the shop, all of them. */
export const WALLETS_KEY = ['customer-wallets'];
/** One customer's movements; the id follows. */
export const WALLET_HISTORY_KEY = ['wallet-history'];
