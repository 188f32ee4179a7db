export * from '../deviceOptions';
