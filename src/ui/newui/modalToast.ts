import { createContext, useContext } from 'react';
import type { ToastOptions } from '../../base/toast';

export type ShowModalToast = (message: string, options?: ToastOptions) => void;

const ModalToastContext = createContext<ShowModalToast | null>(null);

/** Lets everything inside a bottom modal toast above that modal, which covers the app root's toasts. */
export const ModalToastProvider = ModalToastContext.Provider;

/** The toast function of the nearest bottom modal; null outside of one. */
export const useModalToast = () => useContext(ModalToastContext);
