using QVFW;

/// <summary>Loads the level's content.</summary>
public static class PlayGameFactory
{
    public static IAssetFactory GetAssetFactory() => GameFactory.GetAssetFactory();

    /// <summary>Releases the loaded content when the level is left.</summary>
    public static void ReleaseAssetFactory() => GameFactory.ReleaseAssetFactory();
}
