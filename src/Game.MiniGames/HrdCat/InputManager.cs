using System.Numerics;
using Engine;
using QVFW;
using static HrdCatScene.ProConst.MessageName;

namespace HrdCatScene;

public sealed class TouchInfo
{
    public Vector2 position;
    public int kuaiID; // of the block that was pressed
}

/// <summary>On the board: sends the pointer's presses, drags and releases to the form, in the board's units.</summary>
public sealed class InputManager : Component, IPointerHandler
{
    private readonly TouchInfo touchInfo = new();

    public PointerKinds Wants => PointerKinds.Down | PointerKinds.Drag | PointerKinds.Up;

    public void Handle(PointerEvent happening)
    {
        if (happening.Kind == PointerKinds.Down && !int.TryParse(happening.Hit.Object.Name, out touchInfo.kuaiID))
            return;

        touchInfo.position = GetPointPosition(happening);
        string name = happening.Kind switch
        {
            PointerKinds.Down => MESSAGE_onTouchesBegan,
            PointerKinds.Up => MESSAGE_onTouchesEnd,
            _ => MESSAGE_onTouchesMoved,
        };
        MessageCenter.SendMessage(ProConst.MessageType.MESSAGE_Touches, new KeyValuesUpdate(name, touchInfo));
    }

    private Vector2 GetPointPosition(PointerEvent happening)
    {
        var point = Vector3.Zero;
        if (happening.Hit.Camera.TryPointOn(Object, happening.Position, out var onBoard))
        {
            point = Object.ToWorld(new Vector3(onBoard, 0));
            Engine.Log.Debug($"{point}");
        }
        else
        {
            Engine.Log.Error("点击位置错误");
        }

        return Utils.World2UGUI(happening.Hit.Camera, Utils.FindInParents<Canvas>(Object)!, point);
    }
}
