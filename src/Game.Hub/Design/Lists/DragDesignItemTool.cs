using Engine;
using KVX;
using QVFW;

namespace Dialog3D;

/// <summary>Lets a view of a list's first item follow the pointer.</summary>
[PublicAPI]
public sealed class DragDesignItemTool(SceneObject dragView, IAdapter adapter)
{
    private Routine? following;

    public SceneObject dragView { get; set; } = dragView;

    public IAdapter adapter { get; set; } = adapter;

    public SimpleGridView? designGridView { get; set; }

    public SimpleGridView? dataGridView { get; set; }

    public DesignOutput? output { get; set; }

    public void HideDragView(DesignToggleParam? param = null, Action? onPlaced = null, Action? onCancelled = null)
    {
        Engine.Log.Info("--HideDragView--");
        dragView.ActiveSelf = false;
        following?.Stop();
    }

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
    public void EnableScroll(bool enable) { }
}
