using System.Numerics;

namespace Engine;

/// <summary>A visual with what stands above it in the tree.</summary>
internal readonly record struct Placed(Visual Visual, Canvas? Canvas, int Groups, int Clips);

/// <summary>
/// The one order of drawing, which is also the order in which the pointer finds things: camera depth, then sorting order,
/// then distance, then place in the tree.
/// </summary>
public sealed class DrawOrder
{
    private readonly World world;
    private readonly List<Placed> all = [];
    private readonly List<(Group? Group, int Above)> groups = [(null, 0)];
    private readonly List<(Mask? Mask, int Above)> clips = [(null, 0)];
    private readonly List<Camera> sorted = [];
    private readonly List<Entry> entries = [];
    private readonly SceneObject overlayObject;
    private int treeVersion = -1;

    internal DrawOrder(World world)
    {
        this.world = world;
        overlayObject = SceneObject.ForTemplate("overlay", world);
        Overlay = overlayObject.Add<Camera>();
        overlayObject.LocalPosition = new Vector3(0, 0, -1000);
    }

    internal List<Camera> Cameras { get; } = [];

    internal List<Canvas> Canvases { get; } = [];

    internal List<SpriteMask> Masks { get; } = [];

    /// <summary>Sees the canvases that have no camera.</summary>
    public Camera Overlay { get; }

    /// <summary>The cameras from the lowest to the topmost.</summary>
    public IReadOnlyList<Camera> SortedCameras
    {
        get
        {
            sorted.Clear();
            foreach (var camera in Cameras)
            {
                if (camera.OffScreen)
                    continue;

                int at = sorted.Count;
                while (at > 0 && sorted[at - 1].Depth > camera.Depth)
                    at--;

                sorted.Insert(at, camera);
            }

            sorted.Add(Overlay);
            return sorted;
        }
    }

    /// <summary>What a camera draws, the lowest first. The list is good until the next call.</summary>
    internal List<Entry> For(Camera camera)
    {
        Collect();
        entries.Clear();
        bool isSorted = true;
        for (int i = 0; i < all.Count; i++)
        {
            var (visual, canvas, _, _) = all[i];
            if (!visual.IsRunning || !Belongs(visual.Object, canvas, camera))
                continue;

            float distance = camera.DistanceTo((canvas?.Object ?? visual.Object).Position);
            var entry = new Entry(all[i], (canvas?.Order ?? 0) + visual.Order, MathF.Round(distance, 3), i);
            if (isSorted && entries.Count > 0 && entries[^1].CompareTo(entry) > 0)
                isSorted = false;

            entries.Add(entry);
        }

        if (!isSorted)
            entries.Sort();

        return entries;
    }

    /// <summary>Where the middle of an object appears on the virtual screen; null when no camera sees it.</summary>
    public Vector2? CenterOnScreen(SceneObject o)
    {
        // This also moves canvases to their cameras, on which the position depends.
        Collect();
        return OnScreen(o, o.Rect == null ? o.Position : o.ToWorld(new Vector3(o.Rect.Center, 0)));
    }

    /// <summary>Where the camera that draws an object shows a point of the world; null outside the screen.</summary>
    public Vector2? OnScreen(SceneObject o, Vector3 point)
    {
        Collect();
        var canvas = o.GetAbove<Canvas>();
        var cameras = SortedCameras;
        for (int i = cameras.Count - 1; i >= 0; i--)
        {
            if (!Belongs(o, canvas, cameras[i]))
                continue;

            var at = cameras[i].WorldToScreen(point);
            if (at.Z > 0 && at.X >= 0 && at.Y >= 0 && at.X <= World.Screen.X && at.Y <= World.Screen.Y)
                return new Vector2(at.X, at.Y);
        }

        return null;
    }

    /// <summary>The opacity that the groups above leave to a visual, from 0 to 1.</summary>
    internal float AlphaOf(in Placed placed)
    {
        float alpha = 1f;
        for (int at = placed.Groups; groups[at].Group is { } group; at = groups[at].Above)
            if (group.IsOn)
                alpha *= group.Alpha;

        return alpha;
    }

    internal bool LetsPointerThrough(in Placed placed)
    {
        for (int at = placed.Groups; groups[at].Group is { } group; at = groups[at].Above)
            if (group.IsOn && !group.CatchesPointer)
                return true;

        return false;
    }

    internal (Mask? Mask, int Above) ClipAt(int index) => clips[index];

    /// <param name="canvas">The one that the object lies on, if any.</param>
    internal bool Belongs(SceneObject o, Canvas? canvas, Camera camera)
    {
        if (canvas is not { InWorld: false })
            return camera != Overlay && !camera.OnlyCanvases && camera.Sees(o);

        return (canvas.Camera.Alive() ?? Overlay) == camera && (camera == Overlay || camera.Sees(canvas.Object.Layer));
    }

    private void Collect()
    {
        foreach (var canvas in Canvases)
            canvas.Fit();
        if (treeVersion == world.TreeVersion)
            return;

        treeVersion = world.TreeVersion;
        all.Clear();
        groups.RemoveRange(1, groups.Count - 1);
        clips.RemoveRange(1, clips.Count - 1);

        for (int i = 0; i < world.Scenes.All.Count; i++)
            foreach (var root in world.Scenes.All[i].Objects)
                Collect(root, null, 0, 0);
    }

    private void Collect(SceneObject at, Canvas? canvas, int group, int clip)
    {
        if (!at.Active)
            return;

        int ownClip = clip;
        foreach (var component in at.ComponentList)
        {
            switch (component)
            {
                case Canvas c:
                    canvas = c;
                    break;
                case Group g:
                    groups.Add((g, group));
                    group = groups.Count - 1;
                    break;
                case Mask c:
                    clips.Add((c, clip));
                    ownClip = clips.Count - 1;
                    break;
            }
        }

        // The text of an object stands on its picture, whichever was added first.
        foreach (var component in at.ComponentList)
            if (component is Visual visual and not TextVisual)
                all.Add(new Placed(visual, canvas, group, clip));

        foreach (var component in at.ComponentList)
            if (component is TextVisual text)
                all.Add(new Placed(text, canvas, group, clip));

        foreach (var child in at.ChildList)
            Collect(child, canvas, group, ownClip);
    }

    internal readonly record struct Entry(Placed Placed, int Order, float Distance, int Index) : IComparable<Entry>
    {
        public int CompareTo(Entry other)
        {
            if (Order != other.Order)
                return Order.CompareTo(other.Order);

            return Distance != other.Distance ? other.Distance.CompareTo(Distance) : Index.CompareTo(other.Index);
        }
    }
}
