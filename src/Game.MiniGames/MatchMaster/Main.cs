using System.Numerics;
using Engine;
using MiniGames;
using QVFW;

namespace RedidAdidovOzara;

/// <summary>The root of the tile match: it drives the rules each tick and holds what they need of the scene.</summary>
public sealed partial class Main : SingletonMono<Main>
{
    private const int Crowded = Hand.Capacity - 2;

    private static readonly Vector3 boardPlace = new(0, -3, 0);

    public int NowLevel = 1;

    private static GameMgr Game => GameMgr.Instance;
    private static MasterAudioMgr Audio => MasterAudioMgr.Instance;

    /// <summary>The board is cleared at the end of each game.</summary>
    private static bool IsLost => Game is { isBegin: true, Board.mapKuaiCount: 0 } && !GameMgr.Record.isSucess;

    /// <summary>Lets <see cref="mapData"/> and <see cref="guid"/> replace the map and the seed, to replay a deal from the log.</summary>
    public bool DebugModel { get; set; }

    public string mapData { get; set; } = "";

    public int guid { get; set; }

    public Template KuaiObj { get; set; } = null!;

    public SceneObject MapRoot { get; set; } = null!;

    /// <summary>The folder of the faces, which are called by their numbers.</summary>
    public string KuaiAtlas { get; set; } = "";

    public Onlooker Cat => field ??= Object.GetBelow<Onlooker>()!;

    public Particles Stars { get; set; } = null!;

    public void GameStart() => Game.GameStart(NowLevel);

    public void GameNext() => Game.GameStart(++NowLevel);

    public void Lay(Board board)
    {
        MapRoot.Position = boardPlace;
        foreach (var tile in board.Tiles)
            tile.CreatKuaiObj(this);
    }

    public void Sparkle(Vector3 at)
    {
        Stars.Object.Position = at;
        Stars.Emit(7);
    }

    protected override void Started()
    {
        Game.LoadMapData();
        Audio.PlayMusic(MusicType.Bg);
    }

    protected override void Tick()
    {
        Game.GameUpdate(World.Time.Delta);
        Cat.IsWorried = IsLost || Game.hand is { handList.Count: >= Crowded, canD: false };
    }

    /// <summary>A window that is put away or closed doesn't wait for the last tile to land.</summary>
    protected override void FocusChanged(bool focused)
    {
        if (!focused)
            Game.WinAtOnce();
    }

    // The hub may end under a running game, and the rules outlive both.
    protected override void Created() => Game.Reset();
}

public enum MusicType { Bg, Fail, Sucess, Hecheng, Fall, Click }
