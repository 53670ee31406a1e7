using Engine;
using KVX;

namespace Dialog3D;

/// <summary>Lets a view of a list's first item follow the pointer.</summary>
public sealed partial class DragDesignItemTool(SceneObject dragView, IAdapter adapter)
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
}
