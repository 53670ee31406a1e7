using System.Numerics;
using Engine;

namespace PinBallScene;

public enum GameState { Wait, Game, Finish }

/// <summary>The state of the match: whose turn it is, with which ball, and who has won.</summary>
public sealed partial class GameMgr : Singleton<GameMgr>
{
    public const int Nobody = -1;

    private const string RivalNames = "PinBallScene/Config/robotconfig";

    /// <summary>The ids of the sides. The side that begins is drawn from one of the rows below.</summary>
    private const int Mine = 0, Rival = 1;

    private static readonly int[] evenOdds = [Mine, Rival];
    private static readonly int[] oddsForMe = [Mine, Mine, Mine, Mine, Mine, Mine, Rival, Rival, Rival];
    private static readonly int[] oddsForRival = [Mine, Mine, Mine, Rival, Rival, Rival, Rival, Rival, Rival];

    public readonly List<string> dictAiName = [];

    public MySelf? player1;
    public AIPlayer? player2;
    public Preview? preview;
    public GameState curState;
    public AILevel curAilevel = AILevel.Mid;
    public int turn = Nobody; // the id of the side that shoots
    public int tick; // 0 until that side has begun its turn
    public int nMapIndex;
    public int playTime;
    public bool isRestart;
    public bool IsP1Begin = true, IsP2Begin = true; // the side has not chosen a ball yet

    private int myBall, rivalBall;

    public Main? mainScript { get; set; }

    /// <summary>The velocity that the rival's search has chosen; zero for none.</summary>
    public Vector2 AiForce { get; set; }

    public bool isIWinner { get; private set; }

    public Balls[] PlayerBallArray => player1?.myselfBalls ?? [];

    public Balls[] PlayerBall => PlayerBallArray;

    public Balls[] AiBallArray => player2?.myselfBalls ?? [];

    public int PlayerLeftCount => player1?.leftBall ?? 0;

    public int AIleftCount => player2?.leftBall ?? 0;

    /// <summary>The balls that the winner has left.</summary>
    public int LeftBallCount => Left(isIWinner ? PlayerBallArray : AiBallArray);

    /// <summary>The score of a won match; a lost one earns nothing.</summary>
    public int PlayerScore => isIWinner ? GetScore() : 0;

    public float MyVictoryRate => Record.victoryRate;

    public int GameCountHistory => Record.gameCountHistory;

    public int LianshengRecord => Record.lianshengRecord;

    public int SucessCountHistory => Record.victoryCount;

    private static PinBallData Record => PinBallDataProxy.Current.PinBall_Data;

    private static Random Dice => World.Current.Random;

    public static int ScoreFor(int ballsLeft) => ballsLeft switch { <= 0 => 0, 1 => 50, _ => 150 << (ballsLeft - 2) };

    /// <summary>Turns a vector clockwise.</summary>
    public static Vector2 RoateVector(Vector2 vector, float radians) => Vector2.Transform(vector, Matrix3x2.CreateRotation(-radians));

    public static string[] SplitArray(string text, char at) =>
        text.Length == 0 ? []
        : text[0] == at ? [text]
        : text.Split(at);

    public static void RemoveChilds(SceneObject? node)
    {
        while (node?.Children is [.., var last])
            last.DestroyNow();
    }

    public static int Left(Balls[] balls) => Count(balls, static ball => ball.IsAlive);

    public static int GetLiveBallCount(Balls[] balls) => Count(balls, static ball => ball.IsLive);

    public static bool AnyMoves(Balls[] balls) => Count(balls, static ball => ball.Object.Active && !ball.IsStill) > 0;

    /// <summary>Forgets the sides of the last opening, which this object outlives.</summary>
    public void Reset()
    {
        player1 = null;
        player2 = null;
        preview = null;
        mainScript = null;
        curState = GameState.Wait;
        turn = Nobody;
    }

    public void SetPlayer(MySelf player, AIPlayer rival, Preview copy)
    {
        player1 = player;
        player2 = rival;
        preview = copy;
        InitPlayer();
    }

    public void InitPlayer()
    {
        player1!.Init();
        player2!.Init();
        preview!.Init(Main.Instance.Map);
    }

    /// <summary>Draws who starts. The odds lean towards whoever is behind.</summary>
    public void RandomTurn()
    {
        const float RateOfWeak = 50, RateOfStrong = 73;
        const int LongStreak = 4;
        int[] odds = evenOdds;
        if (MyVictoryRate < RateOfWeak)
            odds = oddsForMe;
        else if (MyVictoryRate > RateOfStrong || LianshengRecord >= LongStreak)
            odds = oddsForRival;

        turn = odds[Dice.Next(odds.Length)];
        tick = 0;
    }

    /// <summary>The next ball in the round of the side whose turn it is. It may be a lost one.</summary>
    public Balls RandomBall() => turn == Mine
        ? NextBall(PlayerBallArray, ref IsP1Begin, ref myBall, FindFirstBallIndex())
        : NextBall(AiBallArray, ref IsP2Begin, ref rivalBall, marked: -1);

    /// <summary>A map marks the player's opening ball by a question mark in its name.</summary>
    public int FindFirstBallIndex() => Array.FindIndex(PlayerBallArray, ball => ball.Name.Contains('?'));

    public bool CheckIsRun() => AnyMoves(PlayerBallArray) || AnyMoves(AiBallArray);

    /// <summary>A shot that takes the last balls of both sides loses the match for the player.</summary>
    public bool IsGameOver()
    {
        if (PlayerBallArray.Length == 0 || AiBallArray.Length == 0)
            return false;

        bool hasBalls = Left(PlayerBallArray) > 0;
        if (hasBalls && Left(AiBallArray) > 0)
            return false;

        isIWinner = hasBalls;
        return true;
    }

    public void SetLeftBalls()
    {
        player1?.leftBall = GetLiveBallCount(PlayerBallArray);
        player2?.leftBall = GetLiveBallCount(AiBallArray);
    }

    public int GetScore() => ScoreFor(LeftBallCount);

    public void SaveBattleData() => BattleRecord.Add(World.Current.Platform.Preferences, player1!.id, isIWinner);

    public void GameOver()
    {
        player1?.Over();
        player2?.Over();
        turn = Nobody;
    }

    public void StartGame() => mainScript?.NextLevel();

    public void SimulationProcess(Balls ball, AILevel level) => preview?.SimulationProcess(ball, level);

    public Vector2 RandomAIForceInPreview() => preview?.RandomAIForce() ?? Vector2.Zero;

    public Balls? MinUnClogBall() => player2?.MinUnClogBall();

    public SceneObject? ClogTransform(Balls from, Balls to) => player2?.ClogTransform(from, to);

    public string GetCurrentMapName() => MapMgr.Instance.GetMapNameByIndex(nMapIndex);

    public void LoadAiName()
    {
        string[] lines = World.Current.Content.ReadText(RivalNames)?.Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries) ?? [];
        dictAiName.Clear();
        dictAiName.AddRange(lines.Select(line => line.Split(',')).Where(fields => fields.Length > 1).Select(fields => fields[1]));
        Log.Info($"Pinball rivals: {lines.Length}");
    }

    /// <summary>The balls take turns. A side opens with the one that the map marks, or with any.</summary>
    /// <param name="marked">Ball 0 counts as no mark, like -1.</param>
    private static Balls NextBall(Balls[] balls, ref bool isFirst, ref int index, int marked)
    {
        if (!isFirst)
            index = (index + 1) % balls.Length;
        else
            index = marked >= 1 ? marked : Dice.Next(balls.Length);

        isFirst = false;
        return balls[index];
    }

    // Asked many times a tick, so without an enumerator.
    private static int Count(Balls[] balls, Func<Balls, bool> holds)
    {
        int count = 0;
        foreach (var ball in balls)
        {
            if (holds(ball))
                count++;
        }

        return count;
    }
}
