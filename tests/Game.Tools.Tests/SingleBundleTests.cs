/*
 * Checks how bundles are loaded, how long their assets live, and which files are refused. Tests
 * write a bundle into the player's files or a temporary folder, load it through a BundleStage and
 * then look at the assets and the captured errors. A loader without names after loading means that
 * the bundle was refused. Zip builds damaged archives by hand, while BundleWriter makes the sound
 * ones.
 */
using System.IO.Compression;
using ABFW;
using Engine;

namespace Game.Tools.Tests;

public sealed class SingleBundleTests
{
    private const string Ice = "Pictures/Kitchen/Coffee/ice.svg";

    [Fact]
    public void Assets_are_cached_on_demand_and_outlive_their_bundle_if_they_may()
    {
        using var stage = new BundleStage();
        stage.Files.Write("Android/ice.ab", BundleWriter.Pack(GameContent.Index, new() { ["ice"] = Ice, ["net"] = "Config/Net.json" }));
        var loader = stage.Load("ice.ab");
        Assert.Equal(["ice", "net"], loader.RetrivalAllAssetName());
        Assert.StartsWith("{", Assert.IsType<TextAsset>(loader.LoadAsset("net", false)).Text);

        var first = Assert.IsType<Picture>(loader.LoadAsset("ice", false));
        loader.UnLoadAsset(first);
        Assert.True(first.IsDestroyed);
        // Unloading has dropped the first picture, so this call makes a new one. True keeps it in
        // the cache, where the next call finds it even though it passes false.
        var second = loader.LoadAsset("ice", true)!;
        Assert.False(second.IsDestroyed);
        Assert.Same(second, loader.LoadAsset("ice", false));

        // Dispose gives up the bundle but spares its assets, and the same loader can load again.
        // DisposeALL then destroys only what came from the second load: third ends, second lives
        // on.
        loader.Dispose();
        Assert.False(second.IsDestroyed);
        stage.Run(loader.LoadAssetBundle());
        var third = loader.LoadAsset("ice", false)!;
        loader.DisposeALL();
        Assert.True(third.IsDestroyed);
        Assert.False(second.IsDestroyed);
        Assert.Empty(stage.Errors);
        Assert.Empty(stage.World.Bundles);
    }

    [Fact]
    public void One_asset_is_ended_by_its_own_bundle_alone()
    {
        using var stage = new BundleStage();
        stage.Files.Write("Android/ice.ab", BundleWriter.Pack(GameContent.Index, new() { ["ice"] = Ice }));

        // The file is read anew at each call, so two loaders hold separate bundles with equal
        // names and contents.
        AssetLoader Open() => new(stage.World.Load(AssetBundle.Read("ice", stage.Files.Read("Android/ice.ab")!)));

        var own = Open();
        var other = Open();
        var ice = own.LoadAsset("ice")!;
        Assert.False(other.UnLoadAsset(ice));
        Assert.False(ice.IsDestroyed);
        own.Dispose();
        // After Dispose the loader gives out nothing more, but it still knows its own asset and
        // can end it, once.
        Assert.Null(own.LoadAsset("ice"));
        Assert.True(own.UnLoadAsset(ice));
        Assert.True(ice.IsDestroyed);
        Assert.False(own.UnLoadAsset(ice));
    }

    [Fact]
    public void Without_a_bundle_each_operation_tells_its_name()
    {
        using var stage = new BundleStage();
        // The constructor loads nothing, so the calls below find no bundle; each must log an error
        // and return without throwing.
        var loader = new SingleABLoader("scence_1/textures.ab", null);
        Assert.Null(loader.LoadAsset("ice", false));
        loader.UnLoadAsset(null);
        loader.Dispose();
        loader.DisposeALL();
        Assert.Null(loader.RetrivalAllAssetName());
        // The order is that of the calls above, since errors are paired by position. The count is
        // compared first because Zip stops at the shorter list.
        string[] operations = ["LoadAsset", "UnLoadAsset", "Dispose", "DisposeALL", "RetrivalAllAssetName"];
        Assert.Equal(operations.Length, stage.Errors.Count);
        Assert.All(operations.Zip(stage.Errors), pair => Assert.StartsWith($"ABFW.SingleABLoader/{pair.First}()/", pair.Second));

        // Now that a bundle is there, the errors come from the step inside and name the missing
        // asset or argument.
        stage.Run(loader.LoadAssetBundle());
        Assert.Null(loader.LoadAsset("ice", true));
        Assert.EndsWith("/LoadResource<T>()/参数 tmpTResources==null, 请检查！", stage.Errors[^1]);
        loader.UnLoadAsset(null);
        Assert.EndsWith("/UnLoadAsset()/参数 asset==null ,请检查！", stage.Errors[^1]);
    }

    [Theory]
    [InlineData("../secret.ab")]
    [InlineData("scence_1/../../secret.ab")]
    [InlineData("../AndroidToo/secret.ab")]
    public void A_name_leads_nowhere_outside_the_folders_of_the_bundles(string name)
    {
        using var stage = new BundleStage();
        string folder = Directory.CreateTempSubdirectory("bundles").FullName;
        try
        {
            byte[] bundle = BundleWriter.Pack(GameContent.Index, new() { ["ice"] = Ice });
            // The same good bundle lies inside and outside the permitted folder, so a refusal can
            // only be due to the path.
            foreach (string place in new[] { "secret.ab", "Shipped/Windows/ice.ab", "AndroidToo/secret.ab" })
            {
                Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(folder, place))!);
                File.WriteAllBytes(Path.Combine(folder, place), bundle);
            }

            BundleSettings.Current = new BundleSettings { StreamingAssets = $"{folder}/Shipped" };
            // This load must succeed, or the nulls that follow would prove nothing.
            Assert.NotNull(stage.Load("ice.ab").RetrivalAllAssetName());
            // From Shipped/Windows, "../" and "../secret.ab" together climb two levels to the
            // secret.ab in the temporary folder, which does exist.
            Assert.Null(stage.Load($"../{name}").RetrivalAllAssetName());
            BundleSettings.Current = new BundleSettings { Platform = RuntimePlatform.Android };
            // AndroidToo begins with the name of the permitted folder, so comparing the beginnings
            // of paths without a separator would let it through.
            Assert.Null(stage.Load(name).RetrivalAllAssetName());
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>
    /// The reason is looked for in the first error, because a.svg is listed but missing in these
    /// archives and could be reported as well. With null, that missing file is itself the reason.
    /// </summary>
    [Theory]
    [InlineData("../out.svg", "leads out")]
    [InlineData("/etc/out.svg", "leads out")]
    [InlineData(@"Pictures\..\..\out.svg", "leads out")]
    [InlineData("C:/out.svg", "leads out")]
    [InlineData("run.sh", "no template, picture or text")]
    [InlineData("bundle.json", "twice")]
    [InlineData(null, "has no file")]
    public void A_bundle_that_cannot_be_trusted_is_refused(string? file, string reason)
    {
        using var stage = new BundleStage();
        stage.Files.Write("Android/bad.ab",
            Zip(("bundle.json", """{"assets": {"a": "a.svg"}}"""), file == null ? ("b.svg", "") : (file, "")));
        Assert.Null(stage.Load("bad.ab").RetrivalAllAssetName());
        Assert.Contains(reason, stage.Errors[0]);
        Assert.Empty(stage.World.Bundles);
    }

    [Fact]
    public void A_drawing_shows_no_file_of_this_machine()
    {
        using var stage = new BundleStage();
        const string Drawing = """<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"><image href="/etc/logo.png"/></svg>""";
        stage.Files.Write("Android/bad.ab", Zip(("bundle.json", """{"assets": {"a": "a.svg"}}"""), ("a.svg", Drawing)));
        Assert.True(((Picture)stage.Load("bad.ab").LoadAsset("a", false)!).IsStandIn);
    }

    [Theory]
    [InlineData(RuntimePlatform.WindowsPlayer, "Windows", "s/Windows", "file://s/Windows")]
    [InlineData(RuntimePlatform.WindowsEditor, "Windows", "s/Windows", "file://s/Windows")]
    [InlineData(RuntimePlatform.IPhonePlayer, "Iphone", "p/Iphone", "p/Iphone/Raw/")]
    [InlineData(RuntimePlatform.Android, "Android", "p/Android", "jar:file://p/Android")]
    [InlineData(RuntimePlatform.Other, "", "/", "")]
    public void Each_platform_has_its_folder(RuntimePlatform platform, string name, string folder, string download)
    {
        using var world = new World();
        // The three folders have different letters, so the expected paths show which of them was
        // used: s on Windows, p on the phones, d for the resources.
        BundleSettings.Current = new BundleSettings { Platform = platform, StreamingAssets = "s", PersistentData = "p", Data = "d" };
        Assert.Equal(name, PathTools.GetPlatformName());
        Assert.Equal(folder, PathTools.GetABOutPath());
        Assert.Equal(download, PathTools.GetWWWPath());
        Assert.Equal("d/AB_Resources", PathTools.GetABResourcesPath());
    }

    private static byte[] Zip(params (string File, string Text)[] files)
    {
        var packed = new MemoryStream();
        // The archive must be closed before the bytes are taken, as ZipArchive writes its
        // directory only when it is disposed.
        using (var archive = new ZipArchive(packed, ZipArchiveMode.Create))
        {
            foreach (var (file, text) in files)
            {
                // An archive being created allows one open entry at a time, so the writer is
                // closed in each turn. A name may be added twice, which the "bundle.json" case
                // relies on.
                using var entry = new StreamWriter(archive.CreateEntry(file).Open());
                entry.Write(text);
            }
        }

        return packed.ToArray();
    }
}
