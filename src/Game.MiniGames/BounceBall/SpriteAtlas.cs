namespace BounceBallScene;

/// <summary>A folder of pictures that are named by numbers.</summary>
public sealed class SpriteAtlas(string folder)
{
    /// <summary>The picture's path, as a sprite takes it for its source.</summary>
    public string GetSprite(string name) => $"{folder}/{name}";
}
