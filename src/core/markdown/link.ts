/** The address in a link's round brackets. It may itself contain pairs of brackets: "S0140-6736(20)30183-5". */
export const LINK_ADDRESS = /(?:[^()]|\([^()]*\))+/.source;
