namespace Engine;

/// <summary>
/// Counts what a frame has spent on drawing pictures from their shapes. What goes beyond the limits waits for the next frames, so that a
/// page of new pictures doesn't make one frame late.
/// </summary>
internal sealed class RasterBudget
{
    private const long PixelsInFrame = 1 << 18;

    // Small pictures cost by their shapes, hardly by their size: a page of icons takes longer than one large backdrop.
    private const int ShapesInFrame = 200;

    // A picture that was never drawn has no coarser image to show meanwhile. It may take a little more before it has to wait.
    private const int NewShapesInFrame = 250;

    private long pixels;
    private int shapes;

    public bool HasPixels => pixels < PixelsInFrame;

    public bool HasShapes => shapes < ShapesInFrame;

    public bool HasShapesForNew => shapes < NewShapesInFrame;

    public bool HasPixelsFor(int width, int height) => pixels + ((long)width * height) <= PixelsInFrame;

    public void Spend(int width, int height, int shapeCount)
    {
        pixels += (long)width * height;
        shapes += shapeCount;
    }

    /// <summary>To be called when a frame begins.</summary>
    public void Renew()
    {
        pixels = 0;
        shapes = 0;
    }
}
