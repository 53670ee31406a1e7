namespace Engine;

/// <summary>What was worked out for a lamp when the light of its scene was baked.</summary>
public readonly record struct LightBaking(int ProbeIndex, int MaskChannel, int BakeType, int MixedMode, bool IsBaked);

/// <summary>
/// A lamp of a scene whose light was baked. It shines through the <see cref="Lightmaps"/>: the only live light is the sun.
/// </summary>
public sealed class Lamp : Component
{
    [NotASetting]
    public LightBaking Baking { get; set; }
}
