using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace Engine;

/// <summary>Gives the shapes of another picture, drawn with further parameters, for a place in the asking file.</summary>
internal delegate XElement PicturePart(string name, IReadOnlyDictionary<string, string> values, string file, XElement place);

/// <summary>
/// An SVG file whose root declares parameters as <c>data-NAME="value"</c>. In its attributes <c>{NAME}</c> stands for the
/// value, <c>{NAME-20}</c> for the colour 20 percent darker and <c>{NAME+20}</c> for it lighter. An element with
/// <c>data-if="NAME=a,b"</c> (or <c>NAME!=a,b</c>) is there only for these values; several conditions, parted by blanks, must all
/// hold. <c>&lt;picture src="Cat/1" x="0" y="0" width="50"/&gt;</c> draws another picture inside, its further attributes being
/// parameters.
/// </summary>
internal sealed partial class PictureDrawing
{
    private static readonly XNamespace svgSpace = "http://www.w3.org/2000/svg";
    private static readonly HashSet<string> placement = ["src", "x", "y", "width", "height", "rotate", "opacity"];

    // In units of the drawing; the halo is about twice as wide as the blur.
    private const float HaloBlur = 3;
    private const float HaloSteepness = 12;
    private const float HaloFaintest = 0.05f;

    private static int copies;
    private readonly string file;
    private readonly XElement source;
    private readonly Dictionary<string, string> defaults;

    private PictureDrawing(string file, XElement root)
    {
        this.file = file;
        source = root;
        defaults = root.Attributes().Where(a => a.Name.LocalName.StartsWith("data-", StringComparison.Ordinal))
            .ToDictionary(a => a.Name.LocalName[5..], a => a.Value);
    }

    public static PictureDrawing Read(Func<Stream> open, string file)
    {
        var root = ContentXml.Load(open, file);
        return root.Name == svgSpace + "svg"
            ? new PictureDrawing(file, root)
            : throw ContentException.At(file, root, "the root is no <svg> of the SVG name space");
    }

    public bool Takes(string parameter) => defaults.ContainsKey(parameter);

    public Picture Draw(string name, IReadOnlyDictionary<string, string> values, PicturePart part)
    {
        var all = Merge(values);
        var filled = Located(source, Fill(source, all, part)!);
        var size = new SKSize(Number(file, filled, "width"), Number(file, filled, "height"));
        using var svg = new SKSvg();
        using var drawing = svg.FromSvg(filled.ToString(SaveOptions.DisableFormatting))
            ?? throw ContentException.At(file, source, "there is nothing to draw");
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(SKRect.Create(size));
        if (all.TryGetValue("halo", out string? halo))
            DrawHalo(canvas, drawing, halo);

        canvas.DrawPicture(drawing);
        using var shapes = recorder.EndRecording();
        return new Picture(name, shapes, SKRect.Create(size), size)
        {
            Pivot = Picture.ReadPivot(all, file),
            Slices = Picture.ReadSlices(all, file),
            Finest = Picture.ReadFinest(all, file),
        };
    }

    /// <summary>The drawing's shapes in one group, placed as <paramref name="place"/> of the file <paramref name="asker"/> says.</summary>
    public XElement Shapes(IReadOnlyDictionary<string, string> values, string asker, XElement place, PicturePart part)
    {
        var filled = Fill(source, Merge(values), part)!;
        float[] box = source.Attribute("viewBox") is { } view
            ? Picture.ReadNumbers(view.Value, 4, file)
            : [0, 0, Number(file, source, "width"), Number(file, source, "height")];

        float Placed(string name, float otherwise) => place.Attribute(name) is null ? otherwise : Number(asker, place, name);

        float width = Placed("width", box[2]);
        float height = Placed("height", width * box[3] / box[2]);
        string transform = FormattableString.Invariant($"translate({Placed("x", 0)} {Placed("y", 0)}) ")
            + FormattableString.Invariant($"rotate({Placed("rotate", 0)} {width / 2} {height / 2}) ")
            + FormattableString.Invariant($"scale({width / box[2]} {height / box[3]}) translate({-box[0]} {-box[1]})");
        MakeIdsOwn(filled);
        var look = filled.Attributes().Where(a => !a.IsNamespaceDeclaration && a.Name.LocalName is not ("width" or "height" or "viewBox"));
        return new XElement(svgSpace + "g", look, place.Attribute("opacity"), new XAttribute("transform", transform), filled.Elements());
    }

    /// <summary>The silhouette in one colour, wider all round than the shapes that are drawn over it.</summary>
    private static void DrawHalo(SKCanvas canvas, SKPicture shapes, string colour)
    {
        var c = SKColor.Parse(colour);

        // A blurred edge is made solid again from its faintest part on.
        float[] solid =
        [
            0, 0, 0, 0, c.Red / 255f,
            0, 0, 0, 0, c.Green / 255f,
            0, 0, 0, 0, c.Blue / 255f,
            0, 0, 0, HaloSteepness, -HaloSteepness * HaloFaintest,
        ];
        using var wide = SKImageFilter.CreateBlur(HaloBlur, HaloBlur);
        using var colouring = SKColorFilter.CreateColorMatrix(solid);
        using var filter = SKImageFilter.CreateColorFilter(colouring, wide);
        using var paint = new SKPaint { ImageFilter = filter };
        canvas.SaveLayer(paint);
        canvas.DrawPicture(shapes);
        canvas.Restore();
    }

    /// <summary>Two variants of one drawing can stand in the same picture, so each copy gets ids of its own.</summary>
    private static void MakeIdsOwn(XElement shapes)
    {
        int copy = Interlocked.Increment(ref copies);
        foreach (var a in shapes.Descendants().Attributes())
        {
            if (a.Name.LocalName is "id" or "href")
            {
                a.Value = $"{a.Value}-{copy}";
            }
            else if (a.Value.StartsWith("url(#", StringComparison.Ordinal))
            {
                a.Value = $"{a.Value[..^1]}-{copy})";
            }
        }
    }

    [GeneratedRegex(@"\{([a-z]\w*)(?:([+-])(\d+))?\}")]
    private static partial Regex Placeholder();

    /// <summary>
    /// Lighter colours lean to cream. Darker ones lean to violet as shadows do, so that yellow turns orange and not olive.
    /// </summary>
    private static string Shade(string colour, bool lighter, float part)
    {
        var c = SKColor.Parse(colour);
        if (lighter)
        {
            byte Mix(byte from, byte to) => (byte)MathF.Round(from + ((to - from) * part));

            c = new SKColor(Mix(c.Red, 255), Mix(c.Green, 253), Mix(c.Blue, 244));
        }
        else
        {
            c.ToHsl(out float hue, out float saturation, out float light);
            float way = ((260 - hue + 540) % 360) - 180;
            float turned = hue + (MathF.Sign(way) * MathF.Min(MathF.Abs(way), part * 45));
            c = SKColor.FromHsl((turned + 360) % 360, saturation * (1 - (part * .7f)), light * (1 - (part * .9f)));
        }

        return $"#{c.Red:x2}{c.Green:x2}{c.Blue:x2}";
    }

    private Dictionary<string, string> Merge(IReadOnlyDictionary<string, string> values)
    {
        var all = new Dictionary<string, string>(defaults);
        foreach (var (key, value) in values)
        {
            all[key] = all.ContainsKey(key) || key is "pivot" or "slice"
                ? value
                : throw ContentException.At(file, source, $"the drawing has no parameter '{key}'");
        }

        return all;
    }

    private XElement? Fill(XElement from, Dictionary<string, string> values, PicturePart part)
    {
        if (from.Attribute("data-if") is { } condition && !condition.Value.Split(' ').All(part => Holds(condition, part, values)))
        {
            return null;
        }

        var attributes = from.Attributes()
            .Where(a => !a.Name.LocalName.StartsWith("data-", StringComparison.Ordinal))
            .Select(a => new XAttribute(a.Name, Fill(a, a.Value, values))).ToArray();
        if (from.Name.LocalName == "picture")
        {
            var place = new XElement(from.Name, attributes);
            var own = attributes.Where(a => !placement.Contains(a.Name.LocalName)).ToDictionary(a => a.Name.LocalName, a => a.Value);
            return part((string?)place.Attribute("src") ?? "", own, file, Located(from, place));
        }

        Check(from, attributes);
        return new XElement(from.Name, attributes, from.Nodes().Select(n => n switch
        {
            XElement e => Fill(e, values, part),
            XText t => new XText(Fill(t, t.Value, values)),
            _ => (XNode?)null,
        }));
    }

    /// <summary>The filled copy, remembering the line that it came from.</summary>
    private static XElement Located(XElement from, XElement copy)
    {
        copy.AddAnnotation(from);
        return copy;
    }

    private bool Holds(XAttribute place, string condition, Dictionary<string, string> values)
    {
        bool not = condition.Contains("!=", StringComparison.Ordinal);
        string[] sides = condition.Split(not ? "!=" : "=", 2);
        return sides.Length == 2 && values.TryGetValue(sides[0], out string? value)
            ? sides[1].Split(',').Contains(value) != not
            : throw ContentException.At(file, place, $"the condition '{condition}' names no parameter");
    }

    private string Fill(XObject place, string text, Dictionary<string, string> values) =>
        !text.Contains('{') ? text : Placeholder().Replace(text, m =>
        {
            string value = values.TryGetValue(m.Groups[1].Value, out string? v)
                ? v
                : throw ContentException.At(file, place, $"the root declares no 'data-{m.Groups[1].Value}'");
            if (!m.Groups[2].Success)
                return value;

            return SKColor.TryParse(value, out _)
                ? Shade(value, m.Groups[2].Value == "+", int.Parse(m.Groups[3].Value, CultureInfo.InvariantCulture) / 100f)
                : throw ContentException.At(file, place, $"'{value}' is no colour that can be shaded");
        });

    /// <summary>The SVG reader passes over bad paths and colours in silence, so they are looked at here.</summary>
    private void Check(XElement place, XAttribute[] attributes)
    {
        foreach (var a in attributes)
        {
            bool bad = a.Name.LocalName switch
            {
                "d" => Parse(a.Value) is false,
                "fill" or "stroke" or "stop-color" => a.Value.StartsWith('#') && !SKColor.TryParse(a.Value, out _),
                // A drawing that came with a bundle must not show other files of this machine.
                "href" => !a.Value.StartsWith('#') && !a.Value.StartsWith("data:", StringComparison.Ordinal),
                _ => a.Value.Contains('{'),
            };
            if (bad)
            {
                throw ContentException.At(file, place, $"{a.Name.LocalName}=\"{a.Value}\" can't be read");
            }
        }
    }

    private static bool Parse(string path)
    {
        using var shape = SKPath.ParseSvgPathData(path);
        return shape is not null;
    }

    private static float Number(string file, XElement place, string name) =>
        float.TryParse((string?)place.Attribute(name), CultureInfo.InvariantCulture, out float number)
            ? number
            : throw ContentException.At(file, place.Annotation<XElement>() ?? place, $"{name} must be a number");
}
