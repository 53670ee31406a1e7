using KVX;
using QVFW;

public static class UICommomMethod
{
    /// <summary>Keeps all touches from the screen for some seconds; for good when the time is below 0.</summary>
    public static void __createEmptyMaskTouchCanvas(float time) =>
        VantorFunction.InstantiatePrefab("Prefabs/EmptyMask")?.Get<AutoDestroy>()?.DestroyGameObject(time);
}
