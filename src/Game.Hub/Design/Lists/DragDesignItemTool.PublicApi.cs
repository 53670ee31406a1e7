using KVX;
using QVFW;

namespace Dialog3D;

public sealed partial class DragDesignItemTool
{
    [PublicAPI]
    public void ShowDragView()
    {
        var world = dragView.World;
        var camera = UIManager.GetInstance().UICanvas.Camera!;
        dragView.Position = camera.ScreenToWorld(world.Input.Position) with { Z = dragView.Position.Z };
        adapter.GetView(0, dragView);
        dragView.ActiveSelf = true;
        following?.Stop();
        following = world.Routines.Run(new DragUtil().DragMove(dragView, at => dragView.Position = at, camera));
    }

    /// <summary>Does nothing, as the grids may scroll during a drag.</summary>
    [PublicAPI]
    public void EnableScroll(bool enable) { }
}
