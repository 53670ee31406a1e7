using Engine;
using MiniGames;

namespace RedidAdidovOzara;

/// <summary>Runs a game of the tile match: deals a map, takes the player's picks, counts the time and reports the end.</summary>
public sealed class GameMgr : Singleton<GameMgr>
{
    public const string MapTable = "RedidAdidovOzara/MapData/mapInfo";

    public readonly Hand hand = new();

    /// <summary>The maps' texts by level.</summary>
    public readonly Dictionary<int, string> MapRes = [];

    /// <summary>Stops the play time, and nothing else.</summary>
    public bool bPause;
    public bool isBegin;

    private float partOfSecond;

    private static MasterAudioMgr Audio => MasterAudioMgr.Instance;
    private static Main Root => Main.Instance;
    private static MatchMasterDataProxy MatchMaster => Facade.GetInstance().InstanceProxy<MatchMasterDataProxy>();
    private static SmallGameMgr Host => SmallGameMgr.Instance;

    public GameMgr()
    {
        hand.Matched += DestroyKuai;
        hand.Merged += () =>
        {
            Audio.PlayMusic(MusicType.Hecheng);
            Root.Cat.Cheer();
        };
        hand.Overflowed += () =>
        {
            Log.Warn("失败");
            End(isWon: false);
        };
    }

    public Board Board { get; private set; } = new();

    public static MatchMasterData Record => MatchMaster.MatchMaster_Data;

    public void LoadMapData()
    {
        if (MapRes.Count == 0)
        {
            foreach (string map in (World.Current.Content.ReadText(MapTable) ?? "").TrimEnd().Split('\n'))
                MapRes[MapRes.Count + 1] = map;
        }

        Log.Info($"地图数量:{MapRes.Count}");
    }

    /// <param name="level">Beyond the table, the last map is played.</param>
    public void GameStart(int level)
    {
        Audio.PlayMusic(MusicType.Bg);
        Record.playTime = 0;
        partOfSecond = 0;
        isBegin = true;

        int seed = Root is { DebugModel: true, guid: not 0 } ? Root.guid : UtilityAlgorithm.GetInt32Guid();
        string map = Root is { DebugModel: true, mapData.Length: > 0 }
            ? Root.mapData
            : MapRes.GetValueOrDefault(Math.Min(level, MapRes.Count), "");
        UtilityAlgorithm.Instance.Random = new Random(seed);
        if (!CreatMap(map))
        {
            Host.GiveUp("地图数据错误" + map);
            return;
        }

        bPause = false;
        Log.Info($"{map}\n当前关卡信息:\n关:{level}\n地图:{seed}");
    }

    /// <summary>Builds and deals a board; false for a broken map.</summary>
    public bool CreatMap(string map)
    {
        if (Board.readMapData(map) is not { } board)
            return false;

        Clear();
        Board = board;
        new Dealer(board, UtilityAlgorithm.Instance).putKuaiMap();
        Root.Lay(board);
        board.refreshKuaiState();
        return true;
    }

    public void GameUpdate(float seconds)
    {
        foreach (var tile in hand.handList)
        {
            // Where three equal tiles stand together (canD), their merging is heard instead.
            if (tile.Update(seconds) && !hand.canD)
                Audio.PlayMusic(MusicType.Fall);
        }

        hand.Update();
        if (!bPause && PlayClock.Count(ref partOfSecond, seconds))
            Record.playTime++;
    }

    public void PressKuai(string name, bool isPressed)
    {
        if (Board.getKuaiByName(name) is { inHand: false } tile)
            tile.OnPress(isPressed);
    }

    public void PickupKuai(string name)
    {
        if (Board.getKuaiByName(name) is not { inHand: false, isEnable: true } tile)
            return;

        hand.AddKuai2Hand(tile);
        Board.refreshKuaiState();
    }

    public void DestroyKuai(Kuai tile)
    {
        Board.mapInfo[tile.kuaiPos.depth].DestroyKuai(tile);
        if (--Board.mapKuaiCount == 0)
            End(isWon: true);
    }

    /// <summary>Wins now if the last tiles are already on their way to the hand, where all that is left makes triples.</summary>
    public void WinAtOnce()
    {
        if (!Board.Tiles.All(tile => tile.inHand))
            return;

        foreach (var tile in hand.handList.ToList())
            hand.DestroyKuai(tile);
    }

    public void GameOver()
    {
        Clear();
        Facade.GetInstance().SendCommand(ProConst.Notify.COMMAND_ShowFinish);
    }

    /// <summary>Clears the board without a result, for a game whose objects go or are gone.</summary>
    public void Reset()
    {
        isBegin = false;
        Board = new Board();
        hand.ResetHand();
    }

    private void End(bool isWon)
    {
        Record.isSucess = isWon;
        GameOver();
    }

    private void Clear()
    {
        hand.ResetHand();
        foreach (var tile in Board.Tiles)
            tile.Destroy();

        Board = new Board();
    }
}
