using System.Numerics;
using System.Xml.Linq;
using CookingScene;
using CookingScene.Coffee;
using Engine;
using Gloabal;
using SkiaSharp;

namespace Game.Tests.Cooking;

/// <summary>Makes drinks with the pointer alone, reading the recipe strip and tracing the pattern's drawing.</summary>
/// <param name="shake">Pixels by which each point of a latte stroke may be off.</param>
public sealed class Barista(JourneyPlayer player, float shake = 0)
{
    /// <summary>World units that a latte stroke goes in a tick.</summary>
    private const float Pace = 0.06f;

    private static readonly Vector2 counter = new(0, -2.7f), machine = new(-3.2f, 2.2f), mat = new(4, -2.7f);
    private static readonly string[] toolButtons = ["", "Tool1", "Tool2", "Tool3", "Tool4"];
    private static readonly Dictionary<string, string> tools = new()
    {
        ["冰块"] = "冰铲", ["纯净水"] = "水壶", ["牛奶"] = "牛奶", ["巧克力酱"] = "巧克力", ["巧克力酱#"] = "巧克力", ["焦糖"] = "焦糖",
        ["奶油"] = "奶油", ["汤匙"] = "餐具_金属勺", ["吸管"] = "餐具_吸管",
    };

    private readonly Random tremor = new(7);

    /// <summary>How large the dots of a pattern get, beside what they should be.</summary>
    public float DotSize { get; set; } = 1;

    /// <summary>Where the hand draws a point of the pattern; a copy by eye is never exact.</summary>
    public Func<Vector2, Vector2> Eye { get; set; } = point => point;

    public cooking_zodizi Kitchen => player.World.FindAny<cooking_zodizi>()!;

    public Vector2 OnScreen(Vector2 point) => Kitchen.camera_main.WorldToScreen(new Vector3(point, 0)).AsVector2();

    /// <summary>Follows the recipe to its end.</summary>
    public void Make()
    {
        Mix(Kitchen.Steps.ListStr, Recipes.Find(Kitchen.parentId)!.tools);
        if (Kitchen.CookingStep != CoffeeStage.LatteArt)
            return;

        Trace(Kitchen.parentId);
        player.Tap("Tool5");
    }

    /// <summary>Takes a cup, does the steps that belong to the bench, and serves the drink.</summary>
    public void Mix(IEnumerable<string> steps, string cup)
    {
        TakeCup(cup);
        foreach (string step in steps)
            Do(step);

        player.Drag(OnScreen(counter), OnScreen(mat));
        player.WaitUntil(() => Kitchen.Finish.Grade != null || !Kitchen.TouchOff, "the verdict or the latte art");
    }

    /// <summary>Does each drag on the bench as the helping hand shows it, and draws the latte art that is asked for then.</summary>
    public void FollowHand()
    {
        for (int drags = 0; Kitchen.CookingStep != CoffeeStage.LatteArt && Kitchen.Finish.Grade == null; drags++)
        {
            if (drags > 20)
                throw player.Stuck("the hand never comes to an end");

            player.Wait(1.5);
            player.Drag(OnScreen(Kitchen.Help.Helppos1), OnScreen(Kitchen.Help.Helppos2));
            player.WaitUntil(() => Kitchen.Finish.Grade != null || !Kitchen.TouchOff, "the end of the pour");
            player.Wait(0.4);
        }

        if (Kitchen.CookingStep != CoffeeStage.LatteArt)
            return;

        Trace(Kitchen.parentId);
        player.Tap("Tool5");
    }

    public void TakeCup(string kind)
    {
        var cups = Kitchen.AllTool.GetAllBelow<FaceData>(hidden: false);
        var place = player.PlaceOf((cups.Find(cup => $"{cup.id}" == kind) ?? cups[0]).Object);
        Carry(place, counter);
    }

    public void Do(string step)
    {
        if (step == "浓缩咖啡")
        {
            Carry(OnScreen(counter), machine);
            Carry(OnScreen(machine), counter);
        }
        else if (tools.TryGetValue(step, out string? tool))
        {
            Carry(player.PlaceOf(Kitchen.AllTool.Need(tool)) + new Vector2(10, 0), counter);
        }
    }

    /// <summary>Pours every path of a product's pattern, or only those of the foam, with the brush that gives its width.</summary>
    public void Trace(int product, bool withSauces = true)
    {
        string folder = Path.Combine(player.World.Content.Folder, "Pictures/Kitchen/Coffee");
        string art = (string)XElement.Load(Path.Combine(folder, "coffee.pictures.xml")).Descendants("picture")
            .First(picture => (string?)picture.Attribute("name") == $"/Cooking/cookingimg/cookingok/{product}").Attribute("art")!;
        var pattern = XElement.Load(Path.Combine(folder, "art.svg")).Elements().First(g => (string?)g.Attribute("data-if") == $"art={art}");
        foreach (var path in pattern.Elements())
        {
            string colour = (string)path.Attribute("stroke")!;
            var tool = colour == "{foam}" ? LatteTool.Foam
                : SimilarPicture.isCaramel(SKColor.Parse(colour)) ? LatteTool.Caramel : LatteTool.Chocolate;
            if (tool != LatteTool.Foam && !withSauces)
                continue;

            Choose(tool);

            foreach (var stroke in Strokes((string)path.Attribute("d")!))
            {
                float width = (float)path.Attribute("stroke-width")! * LatteBoard.SampleUnits / LatteBoard.SampleSide;
                float moved = stroke.Count > 2 ? 20 * Pace : 0;
                width *= stroke.Count > 2 ? 1 : DotSize;
                SetBrush(MathF.Sqrt(tool == LatteTool.Foam ? ((width / 0.15f) + moved) / 3 : ((width / 0.1f) + moved) / 2));
                Draw(stroke.ConvertAll(point => Eye(point)));
            }
        }
    }

    public void Choose(LatteTool tool) => player.Tap(toolButtons[(int)tool], 0.4);

    /// <summary>Draws through points that count in world units from the middle of the cup, one in each tick.</summary>
    public void Draw(IReadOnlyList<Vector2> points)
    {
        var input = player.World.Input;
        var at = Shaken(points[0]);
        input.Press(at.X, at.Y);
        player.Wait(0.45);

        for (int i = 1; i < points.Count; i++)
        {
            // A hand strays by fits, not anew in each tick.
            at = i % 6 == 0 ? Shaken(points[i]) : at + ((points[i] - points[i - 1]) * World.PixelsPerUnit);
            input.Move(at.X, at.Y);
            player.World.Tick();
        }

        player.Wait(0.15);
        input.Release(at.X, at.Y);
        player.Wait(0.05);
    }

    public static List<Vector2> Line(Vector2 from, Vector2 to, int ticks = 40) =>
        [.. Enumerable.Range(0, ticks + 1).Select(i => Vector2.Lerp(from, to, (float)i / ticks))];

    /// <summary>Does what the guide and its hand show, until the drink is judged or something else has come true.</summary>
    /// <param name="ticks">How long each line takes. A slow one gets thick.</param>
    public void FollowLesson(Func<bool>? until = null, int ticks = 40)
    {
        for (int round = 0; Kitchen.Finish.Grade == null && until?.Invoke() != true; round++)
        {
            if (round > 60)
                throw player.Stuck("the lesson does not end");

            player.Wait(1.2);
            var shade = player.World.FindAny<GuideShade>()!;
            var middle = Kitchen.CupTouchObj.Position.AsVector2();
            if (!shade.IsOpen)
                player.Tap(new Vector2(shade.Hole.MidX, shade.Hole.MidY) + (World.Screen / 2));
            else if (Kitchen.CookingStep != CoffeeStage.LatteArt)
                Carry(OnScreen(Kitchen.Help.Helppos1), Kitchen.Help.Helppos2);
            else if (Kitchen.Lesson.Stroke is var (from, to))
                Draw(Line(from - middle, to - middle, ticks));
            else
                Draw([.. Enumerable.Range(0, 150).Select(i => new Vector2(MathF.Cos(i / 22f), MathF.Sin(i / 22f)) * 1.5f)]);
        }
    }

    private static IEnumerable<List<Vector2>> Strokes(string data)
    {
        const float Unit = LatteBoard.SampleUnits / LatteBoard.SampleSide;
        using var path = SKPath.ParseSvgPathData(data);
        using var measure = new SKPathMeasure(path);
        do
        {
            int ticks = Math.Max(1, (int)(measure.Length * Unit / Pace));
            yield return [.. Enumerable.Range(0, ticks + 1).Select(i => measure.GetPosition(measure.Length * i / ticks))
                .Select(point => new Vector2(point.X, -point.Y) * Unit)];
        }
        while (measure.NextContour());
    }

    private Vector2 Shaken(Vector2 point)
    {
        var (sin, cos) = MathF.SinCos(tremor.NextSingle() * MathF.Tau);
        return OnScreen(Kitchen.CupTouchObj.Position.AsVector2() + point) + (new Vector2(cos, sin) * shake);
    }

    private void SetBrush(float value)
    {
        var slider = Kitchen.Slot(CoffeeSlot.BrushSize);
        player.Tap(player.PlaceOf(slider) + new Vector2((Math.Clamp(value, 1, 2.99f) - 2) / 2 * slider.Rect!.Width, 0), 0.05);
    }

    private void Carry(Vector2 from, Vector2 to)
    {
        player.Drag(from, OnScreen(to));
        player.WaitUntil(() => !Kitchen.TouchOff, "the end of the pour");
        player.Wait(0.4);
    }
}
