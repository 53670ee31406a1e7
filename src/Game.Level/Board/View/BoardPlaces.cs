using System.Numerics;
using Engine;

namespace MatchBoard;

/// <summary>Where things stand on the board, and in which order they are drawn.</summary>
internal static class BoardPlaces
{
    /// <summary>New pieces come from behind what stands above their entrance.</summary>
    public const int NewPieceOrder = 22;

    public const int PieceOrder = 25, NewSpecialOrder = 27, FlightOrder = 62;

    public static Vector3 Place(this Cell at) => new Vector3(at.X, at.Y, 0) * Cell.Spacing;

    /// <summary>An instance of one of the board's templates at a place of its parent.</summary>
    public static SceneObject MakePart(this SceneObject parent, string template, Vector3 place)
    {
        var made = parent.World.Templates.Make("3d/Board/" + template, parent);
        made.LocalPosition = place;
        return made;
    }

    /// <summary>A star with a tail. It is shown only when it has its place, or the tail would begin at the parent's origin.</summary>
    public static SceneObject MakeTrail(this SceneObject parent, Vector3 place)
    {
        var trail = parent.MakePart("Trail", place);
        trail.ActiveSelf = true;
        trail.Destroy(1.2f);
        return trail;
    }

    /// <summary>Flies in a bow to a place of its parent: down a little first, then up and across.</summary>
    public static Tween Swoop(this SceneObject flyer, Vector3 to, float seconds)
    {
        const float dip = .3f;
        flyer.MoveYTo(flyer.LocalPosition.Y - (Cell.Spacing / 2), dip).Ease(Ease.OutSine);
        flyer.MoveYTo(to.Y, seconds - dip).After(dip).Ease(Ease.InSine);
        return flyer.MoveXTo(to.X, seconds);
    }
}
