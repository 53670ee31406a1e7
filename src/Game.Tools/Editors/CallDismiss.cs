using Engine;

namespace KVX;

/// <summary>Called with the object of a dialog that wants to go.</summary>
public delegate void CallDismiss(SceneObject dialog);
