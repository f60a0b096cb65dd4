/** What stands between a link's round brackets. It may hold pairs of them, as many DOIs do: "S0140-6736(20)30183-5". */
export const LINK_ADDRESS = /(?:[^()]|\([^()]*\))+/.source;
