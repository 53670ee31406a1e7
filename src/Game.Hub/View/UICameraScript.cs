using Engine;
using KVX;

namespace Davo3VScene;

/// <summary>Fits the camera of the hub's interface to the yard, so that its view has the yard's height and lower edge.</summary>
public sealed class UICameraScript : Component
{
    public const int YARD_WIDTH = 5634;
    public const int YARD_HEIGHT = 2436;

    /// <summary>Moves the camera so that the lower edge of its view stays where the yard ends.</summary>
    public void AdjustCamera() =>
        Object.LocalPosition = Object.LocalPosition with { Y = Object.Get<Camera>()!.Size - Function.Vantor.GetWorldSizeByPx(YARD_HEIGHT) };

    protected override void Created()
    {
        var screen = ResolutionManager.Screen;
        Log.Info($"Screen Resolution:{World.Screen.X} * {World.Screen.Y}");
        Log.Info($"Screen Size:{screen.X} * {screen.Y}");
        ResolutionManager.Instance.AddCamera(Object, YARD_WIDTH, YARD_HEIGHT, inViewRange: true);
        AdjustCamera();
    }
}
