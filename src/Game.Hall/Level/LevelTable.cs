using Engine;
using GameScene;

/// <summary>Reads the tables that belong to the levels. One that is missing has no rows.</summary>
internal static class LevelTable
{
    public static T Read<T>(string file, string folder = PlayGameResourceAsset.ConfigLevel_Path) where T : class, new() =>
        PlayGameFactory.GetAssetFactory().LoadStringResource(folder, file) is { } text ? ObjectJson.Read<T>(text) ?? new T() : new T();
}
