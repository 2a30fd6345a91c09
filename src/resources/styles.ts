import { StyleSheet, type ImageStyle, type TextStyle, type ViewStyle } from 'react-native';

export type ThemeName = 'light' | 'dark';

export class DynamicValue<T = unknown> {
  constructor(
    readonly light: T,
    readonly dark: T,
  ) {}
}

type Themed<S> = { [P in keyof S]: S[P] | DynamicValue<S[P]> };
type AnyStyle = Themed<ViewStyle> | Themed<TextStyle> | Themed<ImageStyle>;
type Declaration<D> = { [K in keyof D]: AnyStyle };

type Resolved<S> = { [P in keyof S]: S[P] extends DynamicValue<infer V> ? V : S[P] };
export type ResolvedStyles<D> = { [K in keyof D]: Resolved<D[K]> };

function resolve<D extends object>(declaration: D, theme: ThemeName): ResolvedStyles<D> {
  const styles: Record<string, Record<string, unknown>> = {};
  for (const [name, style] of Object.entries(declaration)) {
    styles[name] = {};
    for (const [property, value] of Object.entries(style)) {
      styles[name][property] = value instanceof DynamicValue ? value[theme] : value;
    }
  }
  return StyleSheet.create(styles) as ResolvedStyles<D>;
}

/** One sheet for each theme, built when it is first drawn with. */
export class DynamicStyleSheet<D extends object> {
  private readonly built: { [Theme in ThemeName]?: ResolvedStyles<D> } = {};

  constructor(private readonly declaration: D & Declaration<D>) {}

  get dark() {
    return (this.built.dark ??= resolve<D>(this.declaration, 'dark'));
  }

  get light() {
    return (this.built.light ??= resolve<D>(this.declaration, 'light'));
  }
}

export function createDynamicValue<T>(light: T, dark: T): DynamicValue<T> {
  return new DynamicValue(light, dark);
}

export function createDynamicStyle<D extends Declaration<D>>(
  declaration: D & Declaration<D>,
): DynamicStyleSheet<D> {
  return new DynamicStyleSheet<D>(declaration);
}

export function selectValueWithTheme<L, D>(theme: string | null | undefined, light: L, dark: D) {
  return theme === 'dark' ? dark : light;
}

/** A plain choice between the two sheets; every theme but "dark" is light. */
export function useDynamicStyleSheet<D extends object>(
  sheet: DynamicStyleSheet<D>,
  theme?: string | null,
): ResolvedStyles<D> {
  return theme === 'dark' ? sheet.dark : sheet.light;
}
