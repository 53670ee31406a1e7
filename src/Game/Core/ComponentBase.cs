/*
 * Puts a shared base without members of its own between Component and DragUtil.
 */
using Engine;

namespace KVX;

public abstract class ComponentBase : Component;
