using System.Numerics;
using System.Xml.Linq;

namespace MiniGames.Tools.CatGame;

/// <summary>A level's template while it is being put together from the game's pieces.</summary>
internal sealed class LevelSketch
{
    private static readonly string[] balloonColours = ["pink", "blue", "yellow"];

    private readonly XElement root = new("Node");

    public XElement Add(string piece, float x, float y, float turn = 0, string? name = null)
    {
        var element = new XElement("Node", new XAttribute("name", name ?? piece),
            new XAttribute("template", "CatGameScene/Prefabs/" + piece), new XAttribute("pos", Text(new Vector2(x, y))));
        if (turn != 0)
            element.SetAttributeValue("turn", $"0 0 {turn:0}");

        root.Add(element);
        return element;
    }

    /// <summary>A cat on a balloon that starts at the first corner and flies through the others.</summary>
    public (XElement Cat, XElement Balloon) AddFlight(string cat, string balloon, float speed, params Vector2[] corners)
    {
        var load = Add("Cat", corners[0].X - 0.4f, corners[0].Y - 1.7f, name: cat);
        var carrier = Add("Balloon", corners[0].X, corners[0].Y, name: balloon);
        carrier.SetAttributeValue("source", "CatGameScene/balloon-" + balloonColours[root.Elements().Count() % balloonColours.Length]);
        carrier.SetAttributeValue("other", $"/{cat}/body/shen16");
        if (corners.Length == 1)
            return (load, carrier);

        carrier.SetAttributeValue("corners", string.Join(", ", corners.Select(Text)));
        carrier.SetAttributeValue("speed", $"{speed:0.#}");
        carrier.SetAttributeValue("canFall", true);
        return (load, carrier);
    }

    public override string ToString() => root.ToString();

    private static string Text(Vector2 point) => $"{point.X:0.##} {point.Y:0.##}";
}

internal static class SketchElements
{
    public static void Hide(this XElement piece) => piece.SetAttributeValue("active", false);

    /// <summary>Lets a cat lie still for so long, where the level holds it back on purpose.</summary>
    public static void Waits(this XElement cat, int seconds) =>
        cat.Add(new XElement("Node", new XAttribute("name", "body"), new XAttribute("change", true), new XAttribute("patience", seconds)));
}
