using System.Numerics;
using Engine;

namespace Davo3VScene;

/// <summary>The yard's floor plan, in x and z: where a toy may stand, and where there is room for one that doesn't.</summary>
public sealed class ToyGround
{
    private const int FarthestRing = 140;

    /// <summary>A toy hides only what is smaller than itself: another piece of it looks the same in its place.</summary>
    private const float SmallerBy = 0.1f;

    /// <summary>How far beside the camera's middle a new toy still stands whole on the screen.</summary>
    private const int HalfView = 3;

    /// <summary>
    /// How much of a toy must show above a building or beside it, or out of the front of another toy. Of the smallest toy this is half.
    /// </summary>
    private const float LeastInSight = 0.8f;

    private readonly List<Plot> walls;
    private readonly List<Cover> covers;
    private readonly List<Plot> toys = [];

    /// <param name="yard">Has "walls", the colliders around it and below its buildings, and "covers", which hide toys.</param>
    public ToyGround(SceneObject yard)
    {
        // A toy at a wall may overlap it by up to one cell, as it stands on the first grid position that touches the wall.
        walls = [.. yard.Need("walls").GetAllBelow<BoxCollider>()
            .Select(wall => new Plot(Flat(wall.Object.Position), Flat((wall.Size / 2) - DragToyTool.CellSize)))];
        covers = [.. yard.Need("covers").Children.Select(cover => new Cover(cover.Position, cover.LocalScale))];
    }

    public void Occupy(Vector3 position, Vector3 size) => toys.Add(PlotOf(position, size));

    public bool IsFree(Vector3 position, Vector3 size)
    {
        var plot = PlotOf(position, size);

        // A toy that can't be seen could hardly be taken back.
        return DragCameraScript.CanShow(position) && position.Y == 0
            && position.Z > YardGroundTool.terrainDown && position.Z < YardGroundTool.terrainUp
            && !covers.Exists(cover => cover.Hides(position, size, LeastInSight))
            && !walls.Exists(plot.Touches) && !toys.Exists(plot.Touches);
    }

    /// <summary>The position itself where it is free, or where nothing is; else a free one on the grid near it.</summary>
    public Vector3 NearestFree(Vector3 position, Vector3 size)
    {
        if (IsFree(position, size))
            return position;

        return PlacesAround(position).FirstOrDefault(place => IsFree(place, size), position);
    }

    /// <summary>
    /// Where a new toy stands at first: at the position, even if another toy is there, as the player moves it on anyway. Only where a
    /// bigger one would hide it, it stands on free ground near that, in full view.
    /// </summary>
    /// <param name="others">The toys that stand in the yard, none of which this plan needs to know.</param>
    public Vector3 PlaceForNew(Vector3 position, Vector3 size, IReadOnlyCollection<(Vector3 Position, Vector3 Size)> others)
    {
        var reach = new Vector3(0, 0, LeastInSight);
        List<Cover> fronts = [.. others.Select(toy => new Cover(Front(toy.Position, toy.Size) - reach, toy.Size))];
        List<Plot> taken = [.. others.Select(toy => PlotOf(toy.Position, toy.Size))];
        var place = NearestFree(position, size);
        if (Shows(place, -SmallerBy))
            return place;

        return PlacesAround(place)
            .Where(near => MathF.Abs(near.X - place.X) <= HalfView)
            .FirstOrDefault(near => Shows(near, size.X) && IsFree(near, size) && !IsTaken(near), place);

        bool IsTaken(Vector3 at) => taken.Exists(PlotOf(at, size).Touches);

        bool Shows(Vector3 at, float least) => !fronts.Exists(front => front.Hides(Front(at, size), size, least));
    }

    private static IEnumerable<Vector3> PlacesAround(Vector3 position)
    {
        var start = new Vector3(
            Inside(position.X, -YardGroundTool.terrainW, YardGroundTool.terrainW), 0,
            Inside(position.Z, YardGroundTool.terrainDown, YardGroundTool.terrainUp));
        return Enumerable.Range(0, FarthestRing).SelectMany(Ring).Select(way => start + way);
    }

    private static IEnumerable<Vector3> Ring(int distance) =>
        from x in Enumerable.Range(-distance, (2 * distance) + 1)
        from side in (int[])[1, -1]
        select new Vector3(x, 0, side * (distance - Math.Abs(x)));

    private static float Inside(float value, float low, float high) => float.IsNaN(value) ? 0 : MathF.Round(Math.Clamp(value, low, high));

    private static Vector3 Front(Vector3 position, Vector3 size) => position with { Z = position.Z - (size.Z / 2) };

    private static Plot PlotOf(Vector3 position, Vector3 size) => new(Flat(position), Flat(size) / 2);

    private static Vector2 Flat(Vector3 v) => new(v.X, v.Z);

    private readonly record struct Plot(Vector2 Middle, Vector2 Half)
    {
        public bool Touches(Plot other) => Vector2.Abs(Middle - other.Middle) - Half - other.Half is { X: <= 0, Y: <= 0 };
    }

    /// <summary>The back of a building or the front of a toy, as the camera sees it.</summary>
    private readonly record struct Cover(Vector3 Foot, Vector3 Size)
    {
        /// <param name="least">How much of the toy must show above the cover or beside it.</param>
        public bool Hides(Vector3 toy, Vector3 toySize, float least)
        {
            if (toy.Z < Foot.Z)
                return false;

            var eye = DragCameraScript.ViewOf(toy);

            // What the cover hides grows with the distance from the camera.
            float growth = (toy.Z - eye.Z) / (Foot.Z - eye.Z);
            float top = eye.Y + ((Size.Y - eye.Y) * growth);
            float middle = eye.X + ((Foot.X - eye.X) * growth);
            float seenAbove = toySize.Y - top;
            float seenBeside = MathF.Abs(toy.X - middle) + ((toySize.X - (Size.X * growth)) / 2);
            return seenAbove < least && seenBeside < least;
        }
    }
}
