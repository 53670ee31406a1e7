/*
 * Runs the asset factory and the prefab pool on a small content folder. The constructor writes the
 * files before it builds the index and the world on them, and Dispose ends the world before it
 * deletes the folder. The release test loads a picture and a sound before and after each release
 * and compares the objects.
 */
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
        Write("Yard/Tree.xml", "<Node/>");
        Write("QVFWCanvas.xml", File.ReadAllText(GameContent.Index.Find("QVFWCanvas", ContentKind.Template)!));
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
    public void What_is_kept_is_read_anew_once_it_is_released()
    {
        var factory = GameFactory.GetAssetFactory();
        Release(() => factory.ReleaseSpriteResource("Cat/", "1"), picture: true);
        // Only the joined path counts: "Ca" and "t/Miao" release what "Cat/" and "Miao" loaded.
        Release(() => factory.ReleaseAudioClipResource("Ca", "t/Miao"), sound: true);
        Release(factory.ReleaseAllPrefabs);

        // A scene's pictures go with it, its sounds stay.
        Release(() => UIManager.GetInstance().InitUIManager("Hub"), picture: true);
        Release(GameFactory.ReleaseAssetFactory, picture: true, sound: true);
        Assert.Null(GameFactory.GetAssetFactory(ResourceType.Remote).LoadSpriteResource("Cat/", "1"));

        void Release(Action release, bool picture = false, bool sound = false)
        {
            object?[] before = ReadAll();
            Assert.DoesNotContain(null, before);
            release();
            // The same object means that it was still kept, another that it was read anew. The
            // flags stand in the order in which ReadAll returns picture and sound.
            Assert.Equal([picture, sound], before.Zip(ReadAll(), (old, now) => !ReferenceEquals(old, now)));
        }

        object?[] ReadAll()
        {
            // Fetched each time, because one of the releases gives up the factory itself. The
            // assignment also serves the lambdas above, which share this variable.
            factory = GameFactory.GetAssetFactory();
            Assert.NotNull(factory.LoadSpriteResourceWithSpriteAtlas("", "Cat", "1"));
            return [factory.LoadSpriteResource("Cat/", "1"), factory.LoadAudioClipResource("Cat/", "Miao")];
        }
    }

    [Fact]
    public void Instances_come_from_the_pool()
    {
        using var log = Engine.Log.Capture();
        Assert.Null(VantorFunction.InstantiatePrefab("Chair", useOjectPool: true));
        PoolTool.Add("Chair", VantorFunction.LoadPrefab("Yard/Tree"));
        // The pool's key need not be the prefab's name: asked for as Chair, the instance is still
        // called Tree.
        Assert.StartsWith("Tree", VantorFunction.InstantiatePrefab("Chair", useOjectPool: true)!.Name);
        Assert.Null(VantorFunction.InstantiatePrefab("Chair"));
        // One error for the request before the pool knew Chair, and one for the request that did
        // not ask the pool.
        Assert.Equal(2, log.Errors.Count());
    }

    private void Write(string path, string text)
    {
        string file = Path.Combine(folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }
}
