/** The app runs as from Metro's server, so every installed file has an address that tells its path. */
export const getConstants = () => ({ scriptURL: 'http://localhost:8081/index.bundle' })
