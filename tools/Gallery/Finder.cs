using System.Numerics;
using Engine;

namespace Gallery;

/// <summary>
/// Prints where the thing under the pointer comes from, as templates, classes and pictures find each other by name, where no editor
/// can follow.
/// </summary>
internal sealed class Finder(World world)
{
    private const Key Asked = Key.F5;

    public void Listen() => world.Ticked += () =>
    {
        if (world.Input.IsKeyPressed(Asked))
            Print();
    };

    private void Print()
    {
        var hits = new List<PointerHit>();
        world.Pointer.HitsAt(world.Input.Position, hits);
        var found = hits.Count > 0 ? hits[0].Object : ModelUnderPointer();
        Console.WriteLine();
        if (found == null)
            Console.WriteLine("There is nothing");

        // The first line is the thing itself, the others are what it lies in, out to its form or scene.
        for (var at = found; at != null; at = at.Parent)
            Console.WriteLine(Describe(at));
    }

    /// <summary>Furniture takes no touches. Of all models whose box the line of sight meets, the smallest is meant.</summary>
    private SceneObject? ModelUnderPointer()
    {
        var eye = world.FindAll<Camera>().Find(camera => !camera.Orthographic);
        if (eye == null)
            return null;

        var sight = eye.RayAt(world.Input.Position);
        return world.FindAll<ModelView>()
            .Where(view => view.Instance != null && Meets(sight, view.Instance.Bounds))
            .MinBy(view => (view.Instance!.Bounds.Max - view.Instance.Bounds.Min).LengthSquared())?.Object;
    }

    private static bool Meets(Ray sight, Bounds box)
    {
        // Where the line enters and leaves the space between the two sides of each axis.
        var toMin = (box.Min - sight.Start) / sight.Way;
        var toMax = (box.Max - sight.Start) / sight.Way;
        var enters = Vector3.Min(toMin, toMax);
        var leaves = Vector3.Max(toMin, toMax);
        float lastEntry = Math.Max(enters.X, Math.Max(enters.Y, enters.Z));
        float firstExit = Math.Min(leaves.X, Math.Min(leaves.Y, leaves.Z));
        bool isBehindTheEye = firstExit < 0;
        return lastEntry <= firstExit && !isBehindTheEye;
    }

    private static string Describe(SceneObject at)
    {
        string classes = string.Join(", ", at.Components.Select(component => component.GetType().FullName));
        return $"{at.Name}   {at.WrittenAt ?? "made by code"}   {classes}{PictureOf(at)}";
    }

    private static string PictureOf(SceneObject at)
    {
        if (at.Get<ModelView>() is { } view)
            return $"   model {view.Model}";

        var picture = at.Get<Image>()?.Picture ?? at.Get<Sprite>()?.Picture;
        return picture == null ? "" : $"   picture {picture.Name}";
    }
}
