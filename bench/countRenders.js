// Runs in the page before the app: React reports here what it has drawn.

const FUNCTION = 0;
const CLASS = 1;
const FORWARD_REF = 11;
const MEMO = 14;
const SIMPLE_MEMO = 15;
const isComponent = ({ tag }) => [FUNCTION, CLASS, FORWARD_REF, MEMO, SIMPLE_MEMO].includes(tag);

/** React's mark of a component that was really drawn, not only passed by. */
const DRAWN = 1;

globalThis.renders = 0;

function addNew(fiber) {
  if (isComponent(fiber)) globalThis.renders++;
  for (let child = fiber.child; child; child = child.sibling) addNew(child);
}

function addChanged(fiber, before) {
  if (isComponent(fiber) && fiber.flags & DRAWN) globalThis.renders++;
  if (fiber.child === before.child) return;
  for (let child = fiber.child; child; child = child.sibling) {
    if (child.alternate) addChanged(child, child.alternate);
    else addNew(child);
  }
}

globalThis.__REACT_DEVTOOLS_GLOBAL_HOOK__ = {
  supportsFiber: true,
  inject: () => 1,
  onCommitFiberRoot: (_, { current }) => addChanged(current, current.alternate ?? {}),
  onCommitFiberUnmount: () => undefined,
};
