using System.Numerics;
using Engine;

namespace Davo3VScene;

/// <summary>Keeps a cat's bubble in sight. The bubble is an object of the 3D scene, and as large as the box that takes its taps.</summary>
public sealed class CatBubblePlacer : PlacedBubble
{
    private const float TailMargin = 0.4f;

    /// <summary>Pixels between a bubble and a name plate.</summary>
    private const float PlateGap = 12;

    private Vector3 size;
    private float tailAtRest;

    private BoxCollider Box => field ??= Get<BoxCollider>()!;

    private SceneObject Pop => field ??= Object.Need("pop");

    private SceneObject Tail => field ??= Pop.Need("tail");

    private PointingHand? Hand => field ??= World.FindAny<PointingHand>();

    /// <summary>Whether a cat's bubble would stand in the free part of the screen.</summary>
    public static bool IsInSight(YardCat3D cat) =>
        MainView.sceneViewHolder.camera3D is { } camera && Free.Contains(OnScreen(camera, HeadOf(cat.Object)));

    protected override void Started()
    {
        size = Box.Size;
        tailAtRest = Tail.LocalPosition.X;
    }

    protected override void LateTick()
    {
        if (MainView.sceneViewHolder.camera3D is not { } camera)
            return;

        var head = HeadOf(Object.Parent!);
        var half = size with { Z = 0 } / 2;
        var corner = OnScreen(camera, head + Box.Centre - half);
        var extent = OnScreen(camera, head + Box.Centre + half) - corner;
        var found = Settle(OnScreen(camera, head), corner, extent);
        Pop.LocalScale = found != null ? Vector3.One : Vector3.Zero;
        Box.Size = found != null ? size : Vector3.Zero;
        if (found is not { } pixels)
            return;

        var shift = new Vector3(pixels / extent, 0) * size;
        Object.Position = head + shift;
        Tail.LocalPosition = Tail.LocalPosition with { X = Math.Clamp(tailAtRest - shift.X, TailMargin - half.X, half.X - TailMargin) };
    }

    /// <summary>Passes the yard's name plates, which would take the bubble's taps, and the thing that the player looks for.</summary>
    protected override float StepAside(Area place)
    {
        foreach (var plate in YardLabel.All)
        {
            if (plate is not { IsDestroyed: false, Active: true })
                continue;

            var camera = MainView.sceneViewHolder.camera3D!;
            var half = plate.Get<BoxCollider>()!.Size with { Z = 0 } / 2;
            var taken = new Area(OnScreen(camera, plate.Position - half), OnScreen(camera, plate.Position + half));
            if (taken.Overlaps(place))
                return WayPast(taken, place);
        }

        bool isLedHere = Hand?.Thing?.IsBelow(Object) == true;
        return !isLedHere && Hand?.Place is { } shown && shown.Overlaps(place) ? WayPast(shown, place) : 0;
    }

    /// <summary>The shorter way to a side on which the bubble has room.</summary>
    private static float WayPast(Area taken, Area place)
    {
        float toLeft = taken.Min.X - PlateGap - place.Max.X;
        float toRight = taken.Max.X + PlateGap - place.Min.X;
        bool hasRoomLeft = place.Min.X + toLeft >= Free.Min.X;
        bool hasRoomRight = place.Max.X + toRight <= Free.Max.X;
        return hasRoomLeft && (-toLeft < toRight || !hasRoomRight) ? toLeft : toRight;
    }

    private static Vector3 HeadOf(SceneObject cat) => cat.Position + (CatBubbles.OverHead * cat.LocalScale.Y);

    private static Vector2 OnScreen(Camera camera, Vector3 point) => camera.WorldToScreen(point).AsVector2() - (World.Screen / 2);
}
