using Engine;
using KVX;

/// <summary>Moves the hub's camera while something held rests at the left or right edge of the screen.</summary>
public sealed class CameraScreenEdgeMove : Component
{
    public enum MsgKey { EnableMoveOnScreenEdge }

    public bool isUseMoveOnScreenEdge { get; set; }

    /// <summary>World units a second.</summary>
    public float moveSpeed { get; set; } = 4;

    public int ScreenEdgeSize { get; set; } = 100;

    protected override void Created() => MessageCenter.AddMessageListener(nameof(CameraScreenEdgeMove), OnMessage);

    protected override void Destroyed() => MessageCenter.RemoveMessageListener(nameof(CameraScreenEdgeMove), OnMessage);

    protected override void Tick()
    {
        if (!isUseMoveOnScreenEdge)
            return;

        float x = World.Input.Position.X;
        int way = x < ScreenEdgeSize ? -1
            : x > World.Screen.X - ScreenEdgeSize ? 1
            : 0;
        if (way != 0)
            Get<Davo3VScene.DragCameraScript>()?.MessageMove(Object.LocalPosition.X + (way * moveSpeed * World.Time.Delta));
    }

    private void OnMessage(MsgEvent message)
    {
        if (message.what == (int)MsgKey.EnableMoveOnScreenEdge && message.obj is bool use)
            isUseMoveOnScreenEdge = use;
    }
}
