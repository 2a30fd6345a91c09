import type { Ref } from 'react';
import { Text as PlatformText, type TextProps as PlatformTextProps } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';

export interface TextProps extends PlatformTextProps {
  ref?: Ref<PlatformText>;
  /** For headings: 1 names the screen. */
  level?: 1 | 2;
}

/** Text in the theme's colour. The phone's text size is left out: the layouts scale by themselves. */
export function Text({ style, level = 2, ...rest }: TextProps) {
  const styles = useStyles(sheet);
  const heading = rest.accessibilityRole === 'header' && { 'aria-level': level };
  return (
    <PlatformText
      allowFontScaling={false}
      textBreakStrategy="balanced"
      lineBreakStrategyIOS="standard"
      style={[styles.text, style]}
      {...heading}
      {...rest}
    />
  );
}

const sheet = createDynamicStyle({
  text: {
    color: createDynamicValue(Colors.textBlack, Colors.textWhite),
    fontSize: textSize(16),
    fontWeight: 'normal',
  },
});
