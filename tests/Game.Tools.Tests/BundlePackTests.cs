/*
 * Loads packed asset bundles through the bundle manager and checks their order, callbacks,
 * ownership and errors. A test opens a BundleStage, loads a pack for a named scene, takes assets
 * out by bundle and asset name, and ends the scene with DisposeAllAssets. Bundles are kept per
 * scene, so two scenes that load the same one don't share its fate. The manifest must be loaded
 * before a pack can go ahead, as it tells which bundles a pack depends on.
 */
using System.Runtime.CompilerServices;
using ABFW;
using Engine;

namespace Game.Tools.Tests;

public sealed class BundlePackTests
{
    private const string Cubes = "scence_1/prefabs.ab";
    private const string CubesAsset = "TestCubePrefab.prefab";
    /// <summary>
    /// Needs the cubes' bundle and, through it, that one's materials and textures, so loading it
    /// goes through five bundles in all.
    /// </summary>
    private const string Stall = "prefabs/prefabs.ab";
    private const string StallAsset = "_Eviromens.prefab";

    /// <summary>
    /// Asks for the instance at each use, and the first use in a test may be what creates it.
    /// </summary>
    private static AssetBundleMgr Bundles => AssetBundleMgr.GetInstance();

    [Fact]
    public void A_pack_comes_after_all_that_it_needs_and_ends_with_it()
    {
        using var stage = new BundleStage();
        var told = new List<string>();
        stage.LoadPack("cafe", Stall, told.Add);

        string[] order = ["prefabs/textures.ab", "scence_1/textures.ab", "scence_1/materials.ab", Cubes, Stall];
        // Each bundle logs one line when it is done, so the lines give the real order: what others
        // depend on comes first and the requested bundle last. The callback hears of the requested
        // one only.
        Assert.Equal(order.Select(name => $"ABFW.MultiABMgr/当前完成abName: {name} 包的加载"), stage.Lines);
        Assert.Equal([Stall], told);

        var template = Assert.IsType<SceneObject>(Bundles.LoadAsset("cafe", Stall, StallAsset, false));
        var pictures = PicturesOf(template.Clone());
        Assert.Equal(["awning", "counter", "bucket", "scoop"], pictures.Select(picture => Path.GetFileName(picture.Name)));
        Assert.DoesNotContain(pictures, picture => picture.IsStandIn);
        Assert.Empty(stage.World.Content.Problems);

        Bundles.DisposeAllAssets("cafe");
        // Ending the scene destroys the template as well as the pictures used by its clone, so a
        // clone can't outlive its scene with its pictures intact.
        Assert.True(template.IsDestroyed);
        Assert.All(pictures, picture => Assert.True(picture.IsDestroyed));
        Assert.Null(Bundles.LoadAsset("cafe", Stall, StallAsset, false));
        Assert.EndsWith($"找不到AsetBunder包，无法加载资源，请检查！ abName={Stall} assetName={StallAsset}", Assert.Single(stage.Errors));

        // The scene starts afresh after its end, so the callback given here counts, unlike one
        // given to a scene that is still loaded.
        stage.LoadPack("cafe", Cubes, told.Add);
        Assert.Equal([Stall, Cubes], told);
        Assert.NotNull(Bundles.LoadAsset("cafe", Cubes, CubesAsset, false));
    }

    [Fact]
    public void A_scene_that_ends_leaves_the_bundles_of_others_alone()
    {
        using var stage = new BundleStage();
        stage.LoadPack("cafe", Cubes);
        stage.LoadPack("yard", Cubes);
        var here = Take("cafe");
        var there = Take("yard");
        Bundles.DisposeAllAssets("cafe");
        // Both clones come from the same bundle name, but each scene has loaded its own pictures,
        // so ending one leaves the other's alone.
        Assert.All(PicturesOf(here), picture => Assert.True(picture.IsDestroyed));
        Assert.All(PicturesOf(there), picture => Assert.False(picture.IsDestroyed));

        SceneObject Take(string scene) => ((SceneObject)Bundles.LoadAsset(scene, Cubes, CubesAsset, false)!).Clone();
    }

    [Fact]
    public void A_scene_that_ends_lets_go_of_what_nobody_uses_any_more()
    {
        using var stage = new BundleStage();
        stage.LoadPack("cafe", Stall);
        stage.LoadPack("yard", Cubes);
        stage.LoadPack("attic", Cubes);
        // Held only weakly, while the next asset is held by a variable that is read again further
        // down and so stays alive. The test asks for no garbage collection itself and relies on
        // the scene's end to bring it about.
        var unused = Look("yard");
        var used = Bundles.LoadAsset("attic", Cubes, CubesAsset, false);
        Bundles.DisposeAllAssets("cafe");
        Assert.False(unused.TryGetTarget(out _));
        // Letting go of an asset doesn't unload its bundle: the yard can take it out again, and
        // the attic gets the very same object as before.
        Assert.NotNull(Bundles.LoadAsset("yard", Cubes, CubesAsset, false));
        Assert.Same(used, Bundles.LoadAsset("attic", Cubes, CubesAsset, false));

        // Apart, so that nothing here still holds it.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static WeakReference<IMortal> Look(string scene) => new(Bundles.LoadAsset(scene, Cubes, CubesAsset, false)!);
    }

    [Fact]
    public void A_scene_loads_further_bundles_and_tells_only_of_its_first()
    {
        using var stage = new BundleStage();
        var told = new List<string>();
        stage.LoadPack("cafe", Cubes, told.Add);
        stage.LoadPack("cafe", Stall, told.Add);
        // The scene keeps the callback of its first pack, so the one passed with the stall is not
        // called.
        Assert.Equal([Cubes], told);
        Assert.NotNull(Bundles.LoadAsset("cafe", Stall, StallAsset, false));

        // What it has already is loaded anew, but nothing below it.
        stage.LoadPack("cafe", Cubes);
        // No callback is passed this time, yet the first one is told again.
        Assert.Equal([Cubes, Cubes], told);
        // The cubes bring three lines (textures, materials, cubes), the stall two more (its
        // textures and itself), and loading the cubes again just one: 3 + 2 + 1 = 6.
        Assert.Equal(6, stage.Lines.Count);
    }

    [Fact]
    public void Bundles_that_are_given_up_on_their_way_do_not_stay()
    {
        using var stage = new BundleStage();
        // Touching the manager and waiting a second gets the manifest loaded, so the pack started
        // next is held up only by its own bundles.
        _ = Bundles;
        stage.World.Advance(1);
        // Started directly, as the scene has to end while the routine is still under way. The
        // callback fails the test if loading reaches its end all the same.
        stage.World.Routines.Run(Bundles.LoadAssetBundlePack("cafe", Cubes, _ => Assert.Fail("Nobody waits any more")));
        Bundles.DisposeAllAssets("cafe");
        stage.World.Advance(1);
        // Only the manifest's own bundle may be left in the world.
        Assert.EndsWith("Android/Android", Assert.Single(stage.World.Bundles).Name);
    }

    [Fact]
    public void What_is_missing_is_told()
    {
        using var stage = new BundleStage();
        stage.LoadPack("", Cubes);
        Bundles.LoadAsset("attic", Cubes, CubesAsset, false);
        Bundles.DisposeAllAssets("attic");
        stage.Files.Delete("Android/scence_1/textures.ab");
        stage.LoadPack("cafe", "scence_1/textures.ab", _ => Assert.Fail("It never came"));
        // The errors come in the order of the calls: an empty scene name, an asset from a scene
        // never loaded, the end of that scene, and a file that is gone.
        Assert.Collection(stage.Errors,
            line => Assert.EndsWith("/LoadAssetBundlePack()/ScenesName Or abName is null ,请检查！", line),
            line => Assert.EndsWith("找不到场景名称，无法加载（AB包中）资源,请检查！  scenesName=attic", line),
            line => Assert.EndsWith("找不到场景名称，无法释放资源，请检查！  scenesName=attic", line),
            line => Assert.Contains("AssetBundle URL: jar:file:///Android/scence_1/textures.ab 错误信息： ", line));
    }

    [Fact]
    public void Without_a_manifest_packs_wait()
    {
        using var stage = new BundleStage();
        // Kept so that the same manifest can be put back after the pack has been made to wait for
        // it.
        byte[] manifest = stage.Files.Read("Android/Android")!;
        stage.Files.Delete("Android/Android");
        stage.LoadPack("cafe", Cubes);
        Assert.Contains("ABFW.ABManifestLoader/LoadMainifestFile()/WWW下载出错，请检查！ _StrManifestPath=jar:file:///Android/Android",
            Assert.Single(stage.Lines));
        Assert.Null(ABManifestLoader.GetInstance().GetABManifest());
        Assert.Null(ABManifestLoader.GetInstance().RetrivalDependce(Cubes));

        stage.Files.Write("Android/Android", manifest);
        stage.Run(ABManifestLoader.GetInstance().LoadMainifestFile());
        // No second LoadPack is needed: the waiting pack goes on by itself once the manifest is
        // there.
        Assert.NotNull(Bundles.LoadAsset("cafe", Cubes, CubesAsset, false));
        Assert.Equal(["scence_1/materials.ab", "scence_1/textures.ab"], ABManifestLoader.GetInstance().RetrivalDependce(Cubes)!);

        ABManifestLoader.GetInstance().Dispose();
        // IsLoadFinish stays true after Dispose although the manifest is gone. The next pack
        // therefore doesn't wait but reports the missing manifest as an error.
        Assert.True(ABManifestLoader.GetInstance().IsLoadFinish);
        Assert.Null(ABManifestLoader.GetInstance().GetABManifest());
        stage.LoadPack("yard", Cubes);
        Assert.EndsWith("/LoadAssetBundlePack()/_ManifestObj is null ,请先确保加载Manifest清单文件！", Assert.Single(stage.Errors));
    }

    [Theory]
    [InlineData("SingleBundleScene", "IceCubes(Clone)")]
    [InlineData("BundlePackScene", "IceStall(Clone)")]
    public void The_test_scenes_show_their_bundle_and_let_go_of_it(string scene, string shown)
    {
        using var log = Engine.Log.Capture();
        using var world = new World(GameContent.Index) { Strict = true };
        Gallery.BundleSamples.Pack();
        world.Scenes.LoadNow(scene);
        world.Input.Add(new InputEvent.KeyDown(Key.A));
        world.Advance(1);
        var pictures = PicturesOf(world.Find(shown)!);
        Assert.All(pictures, picture => Assert.False(picture.IsDestroyed));
        world.Input.Add(new InputEvent.KeyDown(Key.A));
        world.Tick();
        // The second press lets go of the pictures in the pack scene only. In the single-bundle
        // scene at least one of them must live on.
        Assert.Equal(scene == "BundlePackScene", pictures.TrueForAll(picture => picture.IsDestroyed));
    }

    [Fact]
    public void Relations_hold_each_name_once()
    {
        var relation = new ABRelation("");
        Assert.Null(relation.ABName);
        relation.AddDependence("a");
        relation.AddDependence("a");
        relation.AddDependence("b");
        Assert.Equal(["a", "b"], relation.GetAllDependence());
        // The result tells whether no dependence is left, not whether the name was found: removing
        // "a" leaves "b" and gives false, and removing "b" gives true. An unknown name on an empty
        // list gives true as well.
        Assert.False(relation.RemoveDependece("a"));
        Assert.False(relation.RemoveDependece("c"));
        Assert.True(relation.RemoveDependece("b"));
        Assert.True(relation.RemoveReference("c"));
    }

    /// <summary>
    /// Builds the list at once, so the pictures can still be checked after the object that showed
    /// them is gone.
    /// </summary>
    private static List<Picture> PicturesOf(SceneObject shown) => [.. shown.GetAllBelow<Sprite>().Select(sprite => sprite.Picture!)];
}
