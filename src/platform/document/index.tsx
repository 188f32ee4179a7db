import { StyleSheet } from 'react-native';
import { WebView } from 'react-native-webview';
import type { DocumentFrameProps } from './types';

/** A page of the web, without access to the phone's files. */
export function DocumentFrame({ uri, admits, script, showsLoading = false, onLoading, style }: DocumentFrameProps) {
  return (
    <WebView
      source={{ uri }}
      // An address outside this list would be opened by the phone unasked; `admits` judges all of them.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={({ url, isTopFrame }) => admits({ url, isTopFrame })}
      onNavigationStateChange={({ loading }) => onLoading?.(loading)}
      injectedJavaScript={script}
      startInLoadingState={showsLoading}
      javaScriptEnabled
      domStorageEnabled
      cacheEnabled
      scalesPageToFit
      showsHorizontalScrollIndicator={false}
      allowFileAccess={false}
      allowFileAccessFromFileURLs={false}
      allowUniversalAccessFromFileURLs={false}
      mixedContentMode="never"
      setSupportMultipleWindows={false}
      style={[styles.page, style]}
    />
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: 'transparent' } });
