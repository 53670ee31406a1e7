using SkiaSharp;

namespace Engine;

public enum LightmapMode
{
    NonDirectional,
    Directional,
}

/// <summary>Light that was worked out ahead, as a picture that is laid over surfaces.</summary>
/// <param name="Color">How bright each place is, and in what colour.</param>
/// <param name="Direction">Where the light comes from. It is kept for scenes that have it, and not drawn.</param>
/// <param name="ShadowMask">Where the sun doesn't reach. It is kept like the direction.</param>
public sealed record Lightmap(SKImage? Color, SKImage? Direction, SKImage? ShadowMask);

/// <summary>The baked light of the scene. Each <see cref="ModelView"/> says which of these pictures lies over it, and where.</summary>
public sealed class Lightmaps
{
    public IReadOnlyList<Lightmap> Table { get; set; } = [];

    public LightmapMode Mode { get; set; }

    /// <summary>The picture that is laid over a surface; null for a number that the table doesn't have.</summary>
    internal SKImage? ColorOf(int index) => index >= 0 && index < Table.Count ? Table[index].Color : null;

    /// <summary>A new scene begins without the light of the last one.</summary>
    internal void Clear()
    {
        Table = [];
        Mode = LightmapMode.NonDirectional;
    }
}
