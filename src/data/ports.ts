import type { ReactElement } from 'react';

/**
 * What the data layer asks of code that is built on top of it. The popup host, the loading overlay
 * and the session register themselves here, so that a request can end in an alert without importing
 * the screens that draw it.
 */
export interface PopupContent {
  element: ReactElement;
  /** A tap on the dimmed backdrop; without it the tap closes the popup. */
  onPressBackdrop?: () => void;
}

export interface PopupPort {
  show(content: PopupContent): void;
  hide(): void;
  isOpen(): boolean;
}

export interface OverlayPort {
  show(): void;
  hide(): void;
}

interface Ports {
  popup?: PopupPort;
  overlay?: OverlayPort;
  /** The server no longer knows the customer's token. */
  sessionExpired?: () => void;
}

export const ports: Ports = {};

/** Fills ports and returns the way to take them back, for an effect's clean-up. */
export function register(part: Ports): () => void {
  Object.assign(ports, part);
  return () => {
    for (const name of Object.keys(part) as (keyof Ports)[]) {
      if (ports[name] === part[name]) delete ports[name];
    }
  };
}
