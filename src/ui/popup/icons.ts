/** On phones they are part of the app. */
export const fetchIcons = () => undefined;
