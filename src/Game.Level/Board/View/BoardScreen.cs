using Engine;

namespace MatchBoard;

/// <summary>
/// Lets the board fill the screen also over a running scene, such as the hub. Its two cameras see layers of their own, and the scene's
/// cameras rest meanwhile.
/// </summary>
public sealed class BoardScreen : Component
{
    private const int BoardLayer = 20, StageLayer = 21;

    private readonly List<Camera> resting = [];
    private int treeVersion = -1;

    public Camera Board { get; set; } = null!;

    /// <summary>Sees the models, in the upper part of the screen only: they are costly without a GPU.</summary>
    public Camera Stage { get; set; } = null!;

    protected override void Enabled()
    {
        Board.Layers = 1u << BoardLayer;
        Stage.Layers = 1u << StageLayer;
        resting.AddRange(World.DrawOrder.SortedCameras
            .Where(camera => camera.Depth < Stage.Depth && camera != World.DrawOrder.Overlay && !camera.Object.IsBelow(Object)));
        resting.ForEach(camera => camera.OffScreen = true);
        LateTick();
    }

    protected override void Disabled()
    {
        resting.ForEach(camera => camera.OffScreen = false);
        resting.Clear();
    }

    /// <summary>Whatever was made or shown in this tick gets its layer before it is drawn.</summary>
    protected override void LateTick()
    {
        if (treeVersion == World.TreeVersion)
            return;

        treeVersion = World.TreeVersion;
        Assign(Object, BoardLayer);
    }

    private void Assign(SceneObject at, int layer)
    {
        at.Layer = layer = at == Stage.Object.Parent ? StageLayer : layer;
        for (int i = 0; i < at.Children.Count; i++)
            if (at.Children[i].ActiveSelf)
                Assign(at.Children[i], layer);
    }
}
