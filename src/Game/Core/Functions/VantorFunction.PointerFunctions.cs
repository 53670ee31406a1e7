using Engine;

namespace KVX;

/// <summary>Cameras, and what lies under the pointer.</summary>
public partial class VantorFunction
{
    /// <summary>The camera tagged "MainCamera"; without one, what lies over all cameras is seen by the overlay's.</summary>
    public static Camera MainCamera => World.Current.FindByTag("MainCamera")?.Get<Camera>() ?? World.Current.DrawOrder.Overlay;

    /// <summary>Whether the pointer is over more of the interface than the graphics that always fill it.</summary>
    public static bool IsUIRaycast(int pRootUINum) => World.Current.Pointer.UiHits > pRootUINum;

    public static bool IsPointerOverUIObject() => World.Current.Pointer.IsOverUi;
}
