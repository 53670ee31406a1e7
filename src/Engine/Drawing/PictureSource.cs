using System.Xml.Linq;

namespace Engine;

internal sealed record PictureName(string Name, PictureSource Source);

/// <summary>One picture to be made: a file and the parameters for it.</summary>
internal sealed class PictureSource(PictureFile file, Dictionary<string, string> values, PicturePart part)
{
    private Picture? picture;

    public bool IsRead => picture != null;

    public Picture Load(string name, Action<ContentProblem> report)
    {
        lock (this)
        {
            return picture ??= Read(name, report);
        }
    }

    public void Forget()
    {
        lock (this)
        {
            picture = null;
        }
    }

    /// <summary>The same values for another drawing, as far as it takes them. As <c>who</c> it can show this picture itself.</summary>
    public PictureSource By(PictureFile drawing, string name, Dictionary<string, string> more)
    {
        var taken = values.Append(new("who", name)).Where(v => drawing.Drawing.Takes(v.Key) && !more.ContainsKey(v.Key));
        return new(drawing, taken.Concat(more).ToDictionary(), part);
    }

    public XElement Shapes(IReadOnlyDictionary<string, string> more, string asker, XElement place)
    {
        if (!file.IsDrawing)
        {
            throw ContentException.At(asker, place.Annotation<XElement>() ?? place, $"{file.Name} has no shapes to draw inside another");
        }

        var all = new Dictionary<string, string>(values);
        foreach (var (key, value) in more)
        {
            all[key] = value;
        }

        return file.Drawing.Shapes(all, asker, place, part);
    }

    private Picture Read(string name, Action<ContentProblem> report)
    {
        try
        {
            return file.IsDrawing ? file.Drawing.Draw(name, values, part) : file.ReadPhoto(name, values);
        }
        catch (ContentException e)
        {
            report(e.Problem);
            return Picture.StandIn(name);
        }
    }
}
