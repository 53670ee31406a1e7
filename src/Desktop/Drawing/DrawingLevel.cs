namespace Desktop;

/// <summary>How much work goes into a picture.</summary>
/// <param name="Samples">Colours per pixel, for smooth edges.</param>
/// <param name="ShadowSize">Width and height of the shadow map.</param>
/// <param name="SoftTaps">Shadow look-ups along each side of a square around a pixel.</param>
/// <param name="LightPixels">Whether light is reckoned for every pixel, not only for the corners of triangles.</param>
/// <param name="MovingShadows">Whether people and cats throw real shadows, beyond the dark discs below them.</param>
/// <param name="FineShapes">Whether round shapes get more triangles, so that no edges show.</param>
/// <param name="KeepsStillThings">Whether the picture of what stands still is kept while the camera rests or slides sideways.</param>
public sealed record DrawingLevel(
    int Samples, int ShadowSize, int SoftTaps, bool LightPixels, bool MovingShadows, bool FineShapes, bool KeepsStillThings)
{
    public static readonly DrawingLevel Full = new(4, 2048, 4, true, true, true, false);

    /// <summary>For processors that do the work of a GPU.</summary>
    public static readonly DrawingLevel Plain = new(0, 1024, 1, false, false, false, true);
}
