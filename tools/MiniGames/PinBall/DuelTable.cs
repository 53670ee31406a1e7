using System.Numerics;
using Engine;
using PinBallScene;

namespace MiniGames.Tools.PinBall;

/// <summary>The real duel in a world without hub and form, for playing many matches.</summary>
internal sealed class DuelTable : IDisposable
{
    public DuelTable(ContentIndex content)
    {
        Modules.GameModule.LoadAll();
        World = new World(content, new ManualClock()) { Strict = true };
        new SceneObject("Camera") { Tag = SmallGameMgr.CameraTag, LocalPosition = new Vector3(0, 0, -10) }.Add<Camera>();
        Facade.GetInstance().RegisterProxy(new PinBallDataProxy());
        World.Templates.Make("PinBallScene/Prefabs/Root");
        Main.Instance.StartGame();
    }

    public World World { get; }

    public static int Maps => MapMgr.Instance.mapIndexDict.Count;

    public void Dispose() => World.Dispose();

    /// <summary>Begins a match with a record that calls up that strength. The sides start in turn, by the seed.</summary>
    public void Begin(int map, AILevel level, int seed)
    {
        var duel = GameMgr.Instance;
        Main.Instance.ExitGame();
        PinBallDataProxy.Current.UpdateRollDownData(
            new PinBallData { gameCountHistory = 50, victoryRate = level switch { AILevel.Min => 50, AILevel.Mid => 72, _ => 90 } });
        World.Seed(seed + (1000 * map));
        duel.nMapIndex = map;
        duel.StartGame();
        while (duel.curState != GameState.Game)
            World.Tick();

        duel.turn = seed % 2;
    }

    public bool? Play(int map, AILevel level, int seed, float shake)
    {
        Begin(map, level, seed);
        return new DuelPlayer(World, shake, seed).Play();
    }
}
