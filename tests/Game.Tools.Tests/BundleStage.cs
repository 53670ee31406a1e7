/*
 * Packs the sample bundles beside a strict world and captures the log, so a test can read both
 * lines and errors afterwards. Run hands a coroutine to the world and then advances it by 1;
 * LoadPack and Load go through it, so loading gets that time before they return.
 */
using System.Collections;
using ABFW;
using Engine;
using Gallery;

namespace Game.Tools.Tests;

/// <summary>A game without any content of its own, so that all it shows has come with the bundles.</summary>
internal sealed class BundleStage : IDisposable
{
    private readonly LogCapture log = Engine.Log.Capture();

    public BundleStage()
    {
        World = new World { Strict = true };
        BundleSamples.Pack(GameContent.Index);
    }

    public World World { get; }

    public PlayerFiles Files => World.Platform.Files;

    public IReadOnlyList<string> Lines => [.. log.Lines.Select(line => line.Message)];

    public IReadOnlyList<string> Errors => [.. log.Errors];

    public void Run(IEnumerator steps)
    {
        World.Routines.Run(steps);
        World.Advance(1);
    }

    public void LoadPack(string scene, string bundle, DelLoadComplete? complete = null) =>
        Run(AssetBundleMgr.GetInstance().LoadAssetBundlePack(scene, bundle, complete));

    public SingleABLoader Load(string bundle)
    {
        var loader = new SingleABLoader(bundle, null);
        Run(loader.LoadAssetBundle());
        return loader;
    }

    /// <summary>
    /// The log goes last, so messages from the world's own disposal are still captured.
    /// </summary>
    public void Dispose()
    {
        World.Dispose();
        log.Dispose();
    }
}
