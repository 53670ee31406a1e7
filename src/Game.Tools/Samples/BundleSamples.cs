using ABFW;
using Engine;

namespace Gallery;

/// <summary>Bundles for the two test scenes, packed from the game's own content.</summary>
public static class BundleSamples
{
    private const string Coffee = "Pictures/Kitchen/Coffee/";
    private const string Story = "Pictures/Hall/Story/";

    /// <summary>Puts them where a phone would have fetched them to, and has them loaded from there.</summary>
    public static void Pack() => Pack(World.Current.Content);

    public static void Pack(ContentIndex content)
    {
        BundleSettings.Current = new BundleSettings { Platform = RuntimePlatform.Android };
        var none = new Dictionary<string, string>();
        Write("scence_1/textures.ab", BundleWriter.Pack(content, none, Coffee + "ice.svg"));
        Write("scence_1/materials.ab", BundleWriter.Pack(content, none, Coffee + "bucket.svg", Coffee + "scoop.svg"));
        Write("scence_1/prefabs.ab", BundleWriter.Pack(content, Named("TestCubePrefab.prefab", "Tools/IceCubes.xml")));
        Write("prefabs/textures.ab", BundleWriter.Pack(content, none, Story + "awning.svg", Story + "counter.svg"));
        Write("prefabs/prefabs.ab", BundleWriter.Pack(content, Named("_Eviromens.prefab", "Tools/IceStall.xml")));
        Write("Android", BundleWriter.PackManifest(new Dictionary<string, string[]>
        {
            ["scence_1/materials.ab"] = ["scence_1/textures.ab"],
            ["scence_1/prefabs.ab"] = ["scence_1/materials.ab"],
            ["prefabs/prefabs.ab"] = ["prefabs/textures.ab", "scence_1/prefabs.ab"],
        }));
    }

    private static Dictionary<string, string> Named(string asset, string file) => new() { [asset] = file };

    private static void Write(string bundle, byte[] data) =>
        World.Current.Platform.Files.Write($"{PathTools.GetPlatformName()}/{bundle}", data);
}
