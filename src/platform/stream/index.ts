// Hands out a reply's body block by block. In a browser it is the ordinary fetch.
export { fetch as streamingFetch } from 'expo/fetch';
