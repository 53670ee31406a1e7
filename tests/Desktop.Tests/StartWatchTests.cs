/*
 * Damages single files in a copy of the content and checks what StartWatch makes of it. FaultOf
 * plays a start through and returns the watch's Fault, while the second test switches to a damaged
 * scene and looks for its file name among the texts on the screen. Both get their world from Open,
 * which keeps the player's files in memory and the clock in the test's hand.
 */
using Engine;
using Gloabal;
using LocalServer;
using Modules;

namespace Desktop.Tests;

/// <summary>Starts the game from content in which a file is missing or cut off, as after an unpacking that was broken off.</summary>
public sealed class StartWatchTests : IDisposable
{
    /// <summary>
    /// The name holds what a path loses when it is treated as a URL: "%20" would become a space,
    /// and "#" would begin a fragment.
    /// </summary>
    private readonly string folder = Directory.CreateTempSubdirectory("小馆 100%20 #1 ").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void WhatKeepsTheGameFromBeginningIsNamed()
    {
        GameModule.LoadAll();
        string content = ContentCopy.In(folder);
        // The whole copy has to start without a fault, or the faults below would prove nothing.
        Assert.Null(FaultOf(content));

        AssertNamed("BootScene.scene.xml", "BootScene", "BootScene");
        AssertNamed("LoginScene.scene.xml", "LoginScene", "LoginScene");
        AssertNamed("LoginScene/Prefabs/LoginUIForm.xml", "LoginScene", "LoginUIForm");
        AssertNamed("QVFWCanvas.xml", "QVFWCanvas", "QVFWCanvas");
        AssertNamed("Davo3V/Config/CatSource.json", "CatSource", "CatSource");
        AssertNamed("Config/SysConfig.json", "SysConfig", "SysConfig");
        // A picture that is missing or cut doesn't keep the game from beginning, so no fault is
        // expected.
        AssertNamed("Scene/loading.svg", null, null, below: "Pictures");

        void AssertNamed(string file, string? whenMissing, string? whenCut, string below = "")
        {
            string path = Path.Combine(content, below, file);
            byte[] whole = File.ReadAllBytes(path);
            File.Delete(path);
            AssertFault(whenMissing);
            File.WriteAllBytes(path, whole[..(whole.Length / 2)]);
            AssertFault(whenCut);
            // Puts the file back, so that the next case has only its own damage.
            File.WriteAllBytes(path, whole);
        }

        void AssertFault(string? name)
        {
            string? fault = FaultOf(content);
            if (name == null)
                Assert.Null(fault);
            else
                Assert.Contains(name, fault);
        }
    }

    [Fact]
    public void WhatIsMissingLaterIsNamedOnTheScreen()
    {
        GameModule.LoadAll();
        string content = ContentCopy.In(folder);
        // One scene is there but isn't well-formed XML, and the other is missing, so both kinds of
        // damage are met.
        File.WriteAllText(Path.Combine(content, "LevelScene.scene.xml"), "<Scene>");
        File.Delete(Path.Combine(content, "Davo3V.scene.xml"));
        AssertNamed("Davo3V");
        AssertNamed("LevelScene");

        void AssertNamed(string scene)
        {
            using var world = Open(content);
            _ = new StartWatch(world);
            world.Scenes.Load("BootScene");
            // Lets the boot scene get going before the command asks for another.
            world.Advance(5);
            Facade.GetInstance().SendDisposableCommand<SwitchSceneCommand>(
                new SwitchSceneData { nextSceneName = scene, minShowLoadingTime = 0 }, SwitchSceneCommand.SwitchToScene);
            world.Advance(5);
            Assert.Contains(world.FindAll<Text>(), text => text.Text.Contains(scene + ".scene.xml", StringComparison.Ordinal));
        }
    }

    private static World Open(string folder)
    {
        var content = new ContentIndex(folder);
        var clock = new ManualClock();
        var files = new MemoryPlayerFiles();
        return new World(content, clock)
        {
            Platform = new PlatformServices(files)
            {
                Workers = new WorkerPool(run => run()),
                Network = new GameServer(content, files, clock),
            },
        };
    }

    private static string? FaultOf(string folder)
    {
        using var world = Open(folder);
        var watch = new StartWatch(world);
        world.Scenes.Load("BootScene");
        // A start that goes well doesn't ask to quit, so the count ends the loop and Fault is
        // still null.
        for (int i = 0; i < 700 && !world.QuitRequested; i++)
            world.Tick();

        return watch.Fault;
    }
}
