/** Phones choose the file for their screen by themselves. */
export const forThisScreen = <P>(picture: P): P => picture;
