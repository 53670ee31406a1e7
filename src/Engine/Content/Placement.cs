/*
 * Applies the attributes that place an object and translates layer names. Apply walks a fixed list
 * of names and sets those the element carries; a value that can't be read is told and the others
 * still take effect. Attributes about a rectangle go through MakeRect. Readers ask Knows to tell
 * these attributes from component settings. LayerNames keeps one table for the whole program, and
 * StandIn remembers the name of a component that couldn't be made.
 */
using System.Numerics;
using System.Xml.Linq;

namespace Engine;

/// <summary>The attributes that place an object, with or without a rectangle.</summary>
internal static class Placement
{
    /// <summary>
    /// The order matters: "at" also sets the pivot and may set the size to 0, so "pivot" and "size"
    /// must follow to overrule it.
    /// </summary>
    private static readonly HashSet<string> names =
        ["active", "tag", "layer", "pos", "turn", "scale", "at", "anchors", "pivot", "size", "offset", "inset"];

    public static bool Knows(string name) => names.Contains(name);

    public static void Apply(SceneObject o, XElement element, Action<XObject, string> tell, bool hasOwnSize = false)
    {
        foreach (string name in names)
        {
            // With a size of its own, a component takes "size" as a setting, and no rectangle may
            // be made for it here.
            if (element.Attribute(name) is not { } attribute || hasOwnSize && name == "size")
                continue;

            try
            {
                Apply(o, name, attribute.Value);
            }
            catch (FormatException e)
            {
                tell(attribute, $"{name}: {e.Message}");
            }
        }
    }

    private static void Apply(SceneObject o, string name, string text)
    {
        switch (name)
        {
            case "active":
                o.ActiveSelf = bool.Parse(text);
                break;
            case "tag":
                o.Tag = text;
                break;
            case "layer":
                o.Layer = LayerNames.Number(text);
                break;
            case "pos":
                o.LocalPosition = Conversion.Vector3(text);
                break;
            case "turn":
                o.LocalAngles = Conversion.Vector3(text);
                break;
            case "scale":
                o.LocalScale = Conversion.Vector3(text);
                break;
            case "at":
                At(o.MakeRect(), text);
                break;
            case "anchors":
                float[] a = Conversion.Numbers(text);
                if (a.Length != 4)
                    throw new FormatException("Four numbers are wanted: left, bottom, right, top");

                // The first pair is the lower left corner and the second the upper right, so "0 0
                // 1 0.5" spans the lower half.
                o.MakeRect().SetAnchors(new Vector2(a[0], a[1]), new Vector2(a[2], a[3]));
                break;
            case "pivot":
                o.MakeRect().Pivot = Conversion.Vector2(text);
                break;
            case "size":
                o.MakeRect().SizeDelta = Conversion.Vector2(text);
                break;
            case "offset":
                o.MakeRect().Offset = Conversion.Vector2(text);
                break;
            case "inset":
                Inset(o.MakeRect(), Conversion.Numbers(text));
                break;
        }
    }

    /// <summary>A corner, an edge, the centre or a stretch. The pivot goes along, so that an offset of 0 touches the edge.</summary>
    private static void At(Rect rect, string text)
    {
        // Stretching needs the exact word, while the sides below are found anywhere in the text.
        // "stretch-top" is wide with y at 1: anchors (0, 1) to (1, 1), pivot (0.5, 1).
        bool wide = text is "stretch" or "stretch-top" or "stretch-bottom" or "stretch-middle";
        bool tall = text is "stretch" or "stretch-left" or "stretch-right" or "stretch-center";
        float x = text.Contains("left") ? 0 : text.Contains("right") ? 1 : 0.5f;
        float y = text.Contains("bottom") ? 0 : text.Contains("top") ? 1 : 0.5f;
        // Both values still at the middle mean that no side was recognised, which is right only
        // for the centre itself.
        if (!wide && !tall && x == 0.5f && y == 0.5f && text is not ("center" or "middle"))
            throw new FormatException($"\"{text}\" is no place");

        rect.Pivot = new Vector2(x, y);
        rect.SetAnchors(new Vector2(wide ? 0 : x, tall ? 0 : y), new Vector2(wide ? 1 : x, tall ? 1 : y));
        // A stretched axis gets size 0 to fill its anchors exactly; the other keeps the size it
        // had.
        if (wide || tall)
            rect.SizeDelta = new Vector2(wide ? 0 : rect.SizeDelta.X, tall ? 0 : rect.SizeDelta.Y);
    }

    private static void Inset(Rect rect, float[] margins)
    {
        // One number serves all four sides.
        if (margins is [var all])
            margins = [all, all, all, all];
        if (margins.Length != 4)
            throw new FormatException("One or four numbers are wanted: left, top, right, bottom");

        // The order is left, top, right, bottom, unlike "anchors", where bottom comes second.
        rect.Stretch(margins[0], margins[1], margins[2], margins[3]);
    }
}

/// <summary>The 32 layers by number or name.</summary>
public static class LayerNames
{
    /// <summary>
    /// The index is the layer number, so the array must keep its 32 entries.
    /// </summary>
    private static readonly string[] names =
        [.. Enumerable.Range(0, 32).Select(i => i switch { 0 => "Default", 5 => "UI", _ => $"Layer{i}" })];

    public static void Set(int layer, string name) => names[layer] = name;

    public static string Name(int layer) => names[layer];

    public static int Number(string text)
    {
        // A number goes before a name. "40" is out of range, so it is looked up as a name and
        // fails unless a layer is called that.
        if (int.TryParse(text, out int number) && number is >= 0 and < 32)
            return number;

        // Letter case counts, and the lowest layer wins if two share a name.
        int found = Array.IndexOf(names, text);
        return found >= 0 ? found : throw new FormatException($"\"{text}\" is no layer");
    }
}

/// <summary>A component that needs a rectangle to stand in.</summary>
public interface INeedsRect;

/// <summary>Stands where a component could not be made.</summary>
public sealed class StandIn : Component
{
    public string Missing { get; set; } = "";
}
