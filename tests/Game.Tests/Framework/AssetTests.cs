using Engine;
using KVX;
using QVFW;

namespace Game.Tests.Framework;

public sealed class AssetTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;
    private readonly World world;

    public AssetTests()
    {
        Write("Assetbundle/yard/Tree.xml", "<Node/>");
        Write("Pictures/Cat/1.svg", """<svg xmlns="http://www.w3.org/2000/svg" width="4" height="4"><rect width="4" height="4"/></svg>""");
        Write("Sounds/Cats.sound.xml", """<Sounds folders=". Cat"><Sound name="Miao"><Tone notes="C5"/></Sound></Sounds>""");
        world = new World(new ContentIndex(folder)) { Strict = true };
    }

    public void Dispose()
    {
        world.Dispose();
        Directory.Delete(folder, true);
    }

    [Fact]
    public void What_is_released_is_read_anew_but_what_code_has_made_stays()
    {
        var factory = GameFactory.GetAssetFactory();
        var made = new SceneObject("made");
        world.Templates.Add("made", made);
        Release(() => factory.ReleasePrefabResource("Assetbundle/yard/", "Tree"), picture: false, sound: false);
        Release(() => factory.ReleaseSpriteAtlasResource("", "Cat"), template: false, sound: false);
        Release(() => factory.ReleaseAudioClipAllResource("Cat"), template: false, picture: false);
        Release(GameFactory.ReleaseAssetFactory);
        Assert.Same(made, world.Templates.Get("made"));

        void Release(Action release, bool template = true, bool picture = true, bool sound = true)
        {
            object?[] before = ReadAll();
            Assert.DoesNotContain(null, before);
            release();
            Assert.Equal([template, picture, sound, sound], before.Zip(ReadAll(), (old, now) => !ReferenceEquals(old, now)));
        }

        object?[] ReadAll() =>
        [
            world.Templates.Get("Assetbundle/yard/Tree"), factory.LoadSpriteResource("Cat/", "1"),
            factory.LoadAudioClipResource("", "Miao"), factory.LoadAudioClipResource("Cat/", "Miao"),
        ];
    }

    [Fact]
    public void Instances_come_from_bundles_and_from_the_pool()
    {
        Assert.StartsWith("Tree", VantorFunction.InstantiateBundlePrefab("yard", "Tree")!.Name);
        Assert.Null(VantorFunction.InstantiateBundlePrefab("yard", "none"));

        using var log = Engine.Log.Capture();
        Assert.Null(VantorFunction.InstantiatePrefab("Chair", useOjectPool: true));
        PoolTool.Add("Chair", VantorFunction.LoadBundlePrefab("yard", "Tree"));
        Assert.StartsWith("Tree", VantorFunction.InstantiatePrefab("Chair", useOjectPool: true)!.Name);
        Assert.Null(VantorFunction.InstantiatePrefab("Chair"));
        Assert.Equal(2, log.Errors.Count());
    }

    private void Write(string path, string text)
    {
        string file = Path.Combine(folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }
}
