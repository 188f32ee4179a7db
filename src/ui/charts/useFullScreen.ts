import { useEffect, useState } from 'react';

export type FullScreenProps = {
  /** Opens the full-screen view when it turns true, and closes it when it turns false. */
  showFull?: boolean;
  closeFull?: () => void;
  /** Adds an export link to the full-screen view. */
  onExportChange?: () => void;
};

/** The full-screen view of a card that opens it by itself. */
export function useFullScreen({ showFull = false, closeFull, onExportChange }: FullScreenProps) {
  const [isFull, setFull] = useState(showFull);
  useEffect(() => setFull(showFull), [showFull]);
  const close = () => {
    setFull(false);
    closeFull?.();
  };
  const onExport = () => {
    close();
    onExportChange?.();
  };
  return { isFull, open: () => setFull(true), close, onExport: onExportChange && onExport };
}
