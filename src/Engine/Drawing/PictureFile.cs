/*
 * Reads one content file on demand, as a drawing or as a photo. The parsed drawing is kept and
 * shared, while ReadPhoto opens and decodes the file on each call.
 */
using SkiaSharp;

namespace Engine;

/// <summary>A file of the content; all variants of a drawing share what was read of it.</summary>
internal sealed class PictureFile(string name, Func<Stream> open)
{
    /// <summary>
    /// Lazy runs the reader once even when threads race, and keeps an exception it throws, so a
    /// broken file gives the same fault at each access.
    /// </summary>
    private readonly Lazy<PictureDrawing> drawing = new(() => PictureDrawing.Read(open, name));

    public string Name => name;

    public bool IsDrawing => name.EndsWith(".svg", StringComparison.OrdinalIgnoreCase);

    public PictureDrawing Drawing => drawing.Value;

    public Picture ReadPhoto(string asked, IReadOnlyDictionary<string, string> values)
    {
        return new(asked, ReadImage() ?? throw new ContentException(name, 0, "this is no PNG or JPEG picture"))
        {
            Pivot = Picture.ReadPivot(values, name),
            Slices = Picture.ReadSlices(values, name),
        };
    }

    private SKImage? ReadImage()
    {
        try
        {
            using var file = open();
            return SKImage.FromEncodedData(file);
        }
        catch (IOException fault)
        {
            throw new ContentException(name, 0, fault.Message, fault);
        }
    }
}
