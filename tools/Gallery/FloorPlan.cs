using System.Numerics;
using Engine;
using Hub;
using SkiaSharp;

namespace Gallery;

/// <summary>Draws over a picture what players never see: floors, what blocks them, the places of furniture and of people.</summary>
internal sealed class FloorPlan(World world, Camera camera, SKCanvas canvas, float scale)
{
    private static readonly Dictionary<string, SKColor> colors = new()
    {
        ["people"] = new(0xff2f8fff), ["cat"] = new(0xffff9d2f), ["catYardArea"] = new(0xffff7d1f), ["catPlace"] = new(0xffffe04f), ["street"] = new(0xff2fd0ff),
    };

    private readonly SKPaint paint = new() { IsAntialias = true };
    private readonly SKFont font = new(SKTypeface.Default, 13);

    public void Draw(int shop)
    {
        foreach (var floor in world.FindAll<NavigationArea>()) Area(floor, colors.GetValueOrDefault(floor.Area, SKColors.Gray), 40);
        foreach (var block in world.FindAll<NavigationBlocker>()) Area(block, SKColors.Red, 110);
        var house = world.Find(shop == 2 ? "House/Cold/position" : "House/Zodizi/position");
        foreach (var anchor in house?.Children ?? []) Name(anchor, SKColors.DarkViolet);
        foreach (var marker in house?.Find("FurnitruePlace")?.Children ?? []) Name(marker, SKColors.Black);
        foreach (var ((of, kind), places) in Waypoints.All)
            for (var i = 0; of == shop && i < places.Length; i++) Person(places[i], $"{kind}{i}");
        foreach (var beside in Waypoints.BesideSeats(shop)) Dot(beside, world.Navigation.IsOnFloor(beside) ? SKColors.White : SKColors.Red, 3);
    }

    private SKPoint At(Vector3 point)
    {
        var at = camera.WorldToScreen(point);
        return new SKPoint(at.X * scale, (World.Screen.Y - at.Y) * scale);
    }

    private void Area(NavigationRectangle mark, SKColor color, byte strength)
    {
        var half = mark.Size / 2;
        Vector3 Corner(float x, float z) => mark.Object.ToWorld(mark.Centre + new Vector3(x * half.X, 0, z * half.Y));
        using var outline = new SKPathBuilder();
        outline.AddPoly([At(Corner(-1, -1)), At(Corner(1, -1)), At(Corner(1, 1)), At(Corner(-1, 1))], true);
        using var path = outline.Detach();
        paint.Color = color.WithAlpha(strength);
        canvas.DrawPath(path, paint);
    }

    private void Person(Waypoint place, string name)
    {
        var color = world.Navigation.IsOnFloor(place.At) ? SKColors.LimeGreen : SKColors.OrangeRed;
        Dot(place.At, color, 5);
        if (place.Yaw < 1000)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(place.Yaw));
            paint.StrokeWidth = 2;
            canvas.DrawLine(At(place.At), At(place.At + new Vector3(sin, 0, cos) * 1.4f), paint);
        }
        canvas.DrawText(name, At(place.At) + new SKPoint(6, 4), SKTextAlign.Left, font, paint);
    }

    private void Name(SceneObject o, SKColor color)
    {
        Dot(o.Position, color, 3);
        canvas.DrawText(o.Name, At(o.Position) + new SKPoint(5, -4), SKTextAlign.Left, font, paint);
    }

    private void Dot(Vector3 place, SKColor color, float radius)
    {
        paint.Color = color;
        canvas.DrawCircle(At(place), radius, paint);
    }
}
