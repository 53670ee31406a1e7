/*
 * Loads bundles from the two places where they can lie: StreamingAssets under the content folder,
 * filled by Ship, and the player's files in memory, filled by Fetch. Pack builds the small zip
 * archives that serve as bundles. Loading routines are started by Run, which then lets the world's
 * time pass. The captured log tells whether a failure was reported or passed over in silence.
 */
using System.IO.Compression;
using System.Net;
using Engine;
using KVX;
using static KVX.AssetBundleManager;

namespace Game.Tests.Framework;

public sealed class BundleTests : IDisposable
{
    private readonly string content = Directory.CreateTempSubdirectory().FullName;
    private readonly LogCapture log = Log.Capture();
    private readonly World world;

    public BundleTests()
    {
        // Workers run their task at once on the calling thread, and Server answers each request,
        // so no test waits for real threads or a network.
        world = new World(new ContentIndex(content))
        {
            Platform = new PlatformServices(new MemoryPlayerFiles())
            {
                Workers = new WorkerPool(run => run()),
                Network = new Server(Pack("CubeWall", """<Node><Sprite source="brick"/></Node>""")),
            },
        };
    }

    private static AssetBundleManager Manager => AssetBundleManager.Instance;

    public void Dispose()
    {
        world.Dispose();
        log.Dispose();
        Directory.Delete(content, true);
    }

    [Fact]
    public void A_bundle_is_loaded_once_and_what_was_taken_from_it_outlives_it()
    {
        // Asked for before the bundle exists. The request below succeeds, so a miss is not
        // remembered, and the empty log at the end shows that it is not an error either.
        Assert.Null(VantorFunction.InstantiateBundlePrefab("yard", "Tree"));
        Ship("Assetbundle/yard", Pack("Tree", "<Node/>"));
        var tree = VantorFunction.LoadBundlePrefab("yard", "Tree")!;
        Assert.StartsWith("Tree", VantorFunction.InstantiateBundlePrefab("yard", "Tree")!.Name);
        Assert.Null(VantorFunction.InstantiateBundlePrefab("yard", "none"));
        // Several requests went to yard, yet only one bundle is loaded.
        var bundle = Assert.Single(world.Bundles);
        Assert.Equal("Assetbundle/yard", Manager._GetBundle(bundle));

        // Null under a known name unloads its bundle. The prefab taken from it stays alive, and
        // the bundle no longer has a name.
        Manager._AddBundle("Assetbundle/yard", null);
        Assert.Empty(world.Bundles);
        Assert.NotNull(tree.Alive());
        Assert.Equal("", Manager._GetBundle(bundle));
        Assert.Empty(log.Errors);
    }

    [Fact]
    public void Only_files_of_the_two_folders_are_read()
    {
        // A valid bundle just outside StreamingAssets, so a null below is due to the path and not
        // to the content.
        File.WriteAllBytes(Path.Combine(content, "secret"), Pack("Tree", "<Node/>"));
        Ship("broken", [1, 2, 3]);
        Fetch("cats", Pack("Cat", "<Node/>"));
        Assert.NotNull(Manager.LoadGameObject("cats", "Cat", FolderType.Persistent));
        Assert.NotNull(Manager.LoadFromMemory(Manager.GetFilePersistentUrl("cats"), FolderType.StreamingAssets));

        // A path that leaves the folder, a file that is no archive and a missing file: each gives
        // null under both folder types, without an exception.
        foreach (string path in (string[])["../secret", "broken", "none"])
        {
            Assert.Null(Manager.LoadFromFile(path, FolderType.StreamingAssets));
            Assert.Null(Manager.LoadFromFile(path, FolderType.Persistent));
        }

        Assert.Null(Manager.LoadFromFile(content + "/secret", (FolderType)2));
        // LoadFromMemory throws for a forbidden path, where LoadFromFile returns null.
        Assert.Throws<FileNotFoundException>(() => Manager.LoadFromMemory(content + "/secret", FolderType.StreamingAssets));
    }

    [Fact]
    public void What_was_fetched_comes_before_what_came_with_the_game()
    {
        Assert.Null(Manager.GetScenePath("yard"));
        Ship("yard.vantor3d", []);
        Assert.Equal($"file://{content}/StreamingAssets/yard.vantor3d", Manager.GetScenePath("yard"));
        Fetch("yard.vantor3d", []);
        Assert.Equal("file:///yard.vantor3d", Manager.GetScenePath("yard"));

        Run(Manager.LoadAnouncementText("news"));
        Assert.Equal(2, log.Errors.Count());
        Ship("news.txt", "今天休息"u8.ToArray());
        Run(Manager.LoadAnouncementText("news"));
        // The first run, without the text, logged two errors. The count has not grown, which is
        // how the second run shows that it found the file.
        Assert.Equal(2, log.Errors.Count());
    }

    [Fact]
    public void A_bundle_from_the_server_comes_with_the_others_that_it_needs()
    {
        // The manifest says that cubewall needs bricks, which is where the sprite's source lies.
        Ship("AssetBundles/AssetBundles", Pack("AssetBundleManifest", """{"cubewall": ["bricks"]}""", "needs.manifest.json"));
        Ship("AssetBundles/bricks", Pack("brick", """<svg xmlns="http://www.w3.org/2000/svg" width="4" height="4"/>""", "brick.svg"));
        Run(Manager.Download(""));
        // The wall comes from Server and its picture from the shipped bundle; a width of 4 proves
        // that the second was loaded along with the first.
        Assert.Equal(4, world.FindAll<Sprite>().Single().Picture!.Width);

        Fetch("wall", Pack("CubeWall", "<Node><Camera/></Node>"));
        Run(Manager.LoadFromMemoryAsync("/wall"));
        Assert.Single(world.FindAll<Camera>());
        Assert.Empty(log.Errors);
    }

    /// <summary>
    /// Pack("Tree", "&lt;Node/&gt;") gives an archive with Tree.xml and a bundle.json that leads
    /// from the asset Tree to that file. Another file name is needed where the kind of asset hangs
    /// on the ending, as for brick.svg.
    /// </summary>
    private static byte[] Pack(string asset, string text, string? file = null)
    {
        file ??= asset + ".xml";
        var packed = new MemoryStream();
        using (var archive = new ZipArchive(packed, ZipArchiveMode.Create))
        {
            foreach (var (name, content) in new[] { ("bundle.json", $$"""{"assets": {"{{asset}}": "{{file}}"} }"""), (file, text) })
            {
                // An archive that is being created allows one open entry at a time, so the writer
                // must be closed before the next round.
                using var writer = new StreamWriter(archive.CreateEntry(name).Open());
                writer.Write(content);
            }
        }

        // Read only after the archive is disposed, since the directory of a zip is written at its
        // end.
        return packed.ToArray();
    }

    /// <summary>
    /// Starting a routine does not finish it: its waits end only as the world's time goes on, and
    /// 0.2 seconds are enough for these.
    /// </summary>
    private void Run(System.Collections.IEnumerator steps)
    {
        world.Routines.Run(steps);
        world.Advance(0.2);
    }

    private void Fetch(string path, byte[] data) => world.Platform.Files.Write(path, data);

    private void Ship(string path, byte[] data)
    {
        string file = Path.Combine(content, "StreamingAssets", path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, data);
    }

    /// <summary>
    /// Gives the same bytes for each address, so these tests do not check which one was asked for.
    /// </summary>
    private sealed class Server(byte[] bundle) : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) =>
            Task.FromResult(new HttpResponseMessage(HttpStatusCode.OK) { Content = new ByteArrayContent(bundle) });
    }
}
