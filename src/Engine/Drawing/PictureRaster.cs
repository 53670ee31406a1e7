using SkiaSharp;

namespace Engine;

/// <summary>One pixel image of a picture.</summary>
internal sealed class PictureRaster
{
    public PictureRaster(Picture picture, SKImage image)
    {
        Picture = picture;
        Image = image;
        Node = new LinkedListNode<PictureRaster>(this);
    }

    public Picture Picture { get; }

    public SKImage Image { get; }

    public LinkedListNode<PictureRaster> Node { get; }

    public int LastFrame { get; set; }

    public long Bytes => 4L * Image.Width * Image.Height;

    public bool HasSize(int width, int height) => Image.Width == width && Image.Height == height;
}
