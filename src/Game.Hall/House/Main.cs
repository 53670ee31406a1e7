using Engine;

namespace ZodiziHouseScene;

/// <summary>Fits the camera of the house to the screen.</summary>
public sealed class Main : Component
{
    protected override void Created() =>
        ResolutionManager.Instance.AddCamera(Object, ResolutionManager.DESIGN_WIDTH, ResolutionManager.DESIGN_HEIGHT, inViewRange: false);
}
