using System.Numerics;

namespace LevelScene;

/// <summary>Scales its place and size from a design of 1080 x 2560 to the screen size that it is sent.</summary>
[PublicAPI]
public sealed class LevelButtonComponent : LevelForm
{
    public float DesignWidth { get; set; } = 1080;

    public float DesignHeight { get; set; } = 2560;

    public void OnResizePositionHandle(QVFW.KeyValuesUpdate message)
    {
        if (message is not { Key: ProConst.MessageName.MESSAGE_ResizeLevelButtonPos, Values: Vector2 screen })
            return;

        var factor = screen / new Vector2(DesignWidth, DesignHeight);
        Object.Rect!.Offset *= factor;
        Object.LocalScale *= new Vector3(factor, 1);
    }

    protected override void InitForm()
    {
        ReceiveMessage(ProConst.MessageType.MESSAGE_Resize, OnResizePositionHandle);
        AtEnd(() => RemoveMessage(ProConst.MessageType.MESSAGE_Resize, OnResizePositionHandle));
    }
}
