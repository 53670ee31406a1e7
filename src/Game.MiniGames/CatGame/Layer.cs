using Engine;

namespace CatGameScene;

/// <summary>The physics layers. Cats pass through cats, and the tank meets nothing else.</summary>
public static class Layer
{
    public const int Scenery = 0;
    public const int Cat = 20;
    public const int Tank = 21;

    /// <summary>A cat that slips through the scenery because it can't get off it.</summary>
    public const int Slipping = 22;

    /// <summary>A cat that is stuck on the tank itself, and meets nothing any more.</summary>
    public const int Falling = 23;

    public static void Separate(LayerMatrix layers)
    {
        (int, int)[] apart = [(Cat, Cat), (Cat, Slipping), (Slipping, Slipping), (Slipping, Scenery), (Tank, Scenery)];
        foreach (var (one, other) in apart)
            layers.SetTouch(one, other, false);
        foreach (int other in (int[])[Scenery, Cat, Tank, Slipping, Falling])
            layers.SetTouch(Falling, other, false);
    }
}
