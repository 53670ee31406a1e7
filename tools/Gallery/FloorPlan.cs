using System.Numerics;
using Davo3VScene;
using Engine;
using SkiaSharp;

namespace Gallery;

/// <summary>Draws over a picture what players never see: floors, what blocks them, the places of furniture and of people.</summary>
internal sealed class FloorPlan(World world, Camera camera, SKCanvas canvas, float scale)
{
    private static readonly Dictionary<string, SKColor> colors = new()
    {
        ["people"] = new(0xff2f8fff), ["cat"] = new(0xffff9d2f), ["catYardArea"] = new(0xffff7d1f),
        ["catPlace"] = new(0xffffe04f), ["street"] = new(0xff2fd0ff),
    };

    private readonly SKPaint paint = new() { IsAntialias = true };
    private readonly SKFont font = new(SKTypeface.Default, 13);

    public void Draw(CustomerCyc3D cafe)
    {
        foreach (var floor in world.FindAll<NavigationArea>())
            Area(floor, colors.GetValueOrDefault(floor.Area, SKColors.Gray), 40);
        foreach (var block in world.FindAll<NavigationBlocker>())
            Area(block, SKColors.Red, 110);

        var house = world.Find(cafe.StoreID == 2 ? "House/Cold/position" : "House/Zodizi/position");
        foreach (var anchor in house?.Children ?? [])
            Name(anchor, SKColors.DarkViolet);
        foreach (var marker in house?.Find("FurnitruePlace")?.Children ?? [])
            Name(marker, SKColors.Black);

        var shop = cafe.Layout;
        foreach (var (i, place) in shop.Bar.Index())
            Person(place, $"bar{i + 1}");
        foreach (var (i, seat) in shop.Seats.Index())
            Person(seat.Spot, $"seat{i + 1}");
        foreach (var (id, place) in shop.Events)
            Person(place, $"event{id}");
        foreach (var (id, place) in shop.Clerks)
            Person(place, $"clerk{id}");
        foreach (var place in StoreLayout.Lobby)
            Person(place, "lobby");
        foreach (var beside in shop.Seats.Select(seat => seat.Beside))
            Dot(beside, world.Navigation.IsOnFloor(beside) ? SKColors.White : SKColors.Red, 3);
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

    private void Person(Spot place, string name)
    {
        var color = world.Navigation.IsOnFloor(place.Place) ? SKColors.LimeGreen : SKColors.OrangeRed;
        Dot(place.Place, color, 5);

        if (place.Yaw is { } yaw)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(yaw));
            paint.StrokeWidth = 2;
            canvas.DrawLine(At(place.Place), At(place.Place + new Vector3(sin, 0, cos) * 1.4f), paint);
        }

        canvas.DrawText(name, At(place.Place) + new SKPoint(6, 4), SKTextAlign.Left, font, paint);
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
