import type { ShownIn, ScreenKind } from './routeNames';

/**
 * What the routes take. Each screen adds its line beside itself, and from then on whoever opens it is
 * checked:
 *
 *   declare module '@/navigation/routeParams' {
 *     interface RouteParams { CompleteBooking: CompleteBookingParams }
 *   }
 *
 * A screen that opens in several tabs has one line, under the name of its kind: "ShopDetailV2" stands
 * for "ShopDetailV2TopScreen" and all the others.
 */
export interface RouteParams {}

type KindNames = { [Kind in ScreenKind as `${Kind}${ShownIn}`]: Kind };
type LineOf<Name> = Name extends keyof KindNames ? KindNames[Name] : Name;
type ParamsOfLine<Line> = Line extends keyof RouteParams
  ? Partial<RouteParams[Line]>
  : Record<string, never>;

/** Each parameter may be missing, as for the screens, which links open as well. */
export type ParamsOf<Name extends string> = ParamsOfLine<LineOf<Name>>;
