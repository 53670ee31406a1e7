using System.Numerics;
using Engine;
using Modules;
using QVFW;

namespace Gallery;

/// <summary>A mini-game's root in a world of its own, without hub, form or sound, for scripted players and benchmarks.</summary>
public sealed class BareGame : IDisposable
{
    public BareGame(ContentIndex content, string sceneName, int seed = 1)
    {
        GameModule.LoadAll();
        World = new World(content, new ManualClock()) { Strict = true };
        World.Seed(seed);
        AudioMgr.GetInstance().MusicOn = AudioMgr.GetInstance().SoundOn = false;
        new SceneObject("Camera2D") { Tag = SmallGameMgr.CameraTag, LocalPosition = new Vector3(0, 0, -10) }.Add<Camera>();
        World.Templates.Make(sceneName + "/Prefabs/Root");
        World.Tick();
    }

    public World World { get; }

    public void Dispose() => World.Dispose();
}
