using System.Collections;
using System.Numerics;
using Engine;
using QVFW;
using static BounceBallScene.ProConst.NotifyType;

namespace BounceBallScene;

/// <summary>
/// The phases of a round: the balls are ready, aimed, in flight, and called home as soon as the first has landed. Then the round is over.
/// There is none before a level and after its end.
/// </summary>
public enum GameState { None, Ready, Aim, Hit, Takeback, Over }

/// <summary>
/// Drives the game. A level goes from round to round: the player aims and shoots all balls, they come home, and the blocks move down. It
/// is won when no biscuit is left, and lost when a block reaches the bottom line.
/// </summary>
public sealed class Main : SingletonMono<Main>
{
    public const float ScreenTop = 7.34f;
    public const float ScreenBottom = -5.64f;
    public const float ScreenLeft = -5.24f;
    public const float ScreenRight = 5.24f;
    public const string MapFolder = "BounceBallScene/Config/MapData/level";

    private const float Speed = 15;
    private const float FastSpeed = 22.5f;
    private const float SpeedUpAfter = 5;
    private const int FirstStock = 50;
    private const int TicksOfATap = 10;
    private static readonly Vector3 middle = new(0, ScreenBottom, 0);

    /// <summary>How many balls the player has.</summary>
    public int qiuCount = FirstStock;

    public int CurLevel = 1;

    /// <summary>The rows of the level.</summary>
    public int CurVerticalCount = 11;

    public bool bPause;

    /// <summary>Plays <see cref="mapDataStr"/> in place of the level's map.</summary>
    public bool isDebug;
    public string mapDataStr = "";
    public SceneObject cancelArea = null!;
    public Line Line = null!;

    private BallPool balls = null!;
    private Camera? camera;
    private Routine? launch;
    private Routine? roundEnd;
    private GameState gameState;
    private Vector3 ballStartPoint = middle;
    private Vector3 ballEndPoint = middle;
    private Vector2 aim = Vector2.UnitY;

    /// <summary>The balls of this round that have ended their flight.</summary>
    private int landedCount;

    /// <summary>The balls that the player has won in this round.</summary>
    private int wonCount;

    /// <summary>For how many ticks the pointer has been down.</summary>
    private int ticksPressed;
    private float flightTime;
    private bool isSpedUp;
    private bool pressIsOnBoard;

    /// <summary>A hand that shows a new player how to shoot, as a mere tap does nothing.</summary>
    private SceneObject Hint => field ??= Object.Need("Hint");

    private static MapMgr Map => MapMgr.Instance;
    private static SmallGameMgr Host => SmallGameMgr.Instance;

    public event Action? EndOfRoundEvent;

    public static SpriteAtlas GetKuaiSpriteAtlas { get; } = new("BounceBallScene/Atlas/kuaiAtlas");

    public static SpriteAtlas GetPropSpriteAtlas { get; } = new("BounceBallScene/Atlas/propAtlas");

    public float GetQiuSpeed => isSpedUp ? FastSpeed : Speed;

    public int ActiveBallCount => qiuCount - landedCount;

    public Vector3 GetBallStartPosition => ballStartPoint;

    public Vector3 GetBallEndPosition => ballEndPoint;

    public GameState GetCurGameState => gameState;

    public PhysicsWorld Physics => field ??= World.Physics.WorldOf(Object);

    public bool IsFlying => gameState is GameState.Hit or GameState.Takeback;

    /// <summary>The player may shoot and holds the pointer down. A press on a button or a dialog doesn't count.</summary>
    public bool IsAiming => gameState is GameState.Ready or GameState.Aim && pressIsOnBoard && World.Input.IsDown;

    public Vector2 Pointer => (camera ??= World.FindByTag(SmallGameMgr.CameraTag)!.Get<Camera>()!)
        .ScreenToWorld(World.Input.Position).AsVector2();

    protected override void Created()
    {
        Physics.Layers.SetTouch(Field.BallLayer, Field.BallLayer, false);
        balls = new BallPool(Object.Need("QiuTemp"));
        Map.Init(this);
    }

    protected override void Started() => balls.Fill(10, ballStartPoint);

    public void StartGameLevel()
    {
        BounceBallDataProxy.Current.playTime = 0;
        ResetField();
        GamePause(false);
        Log.Info("开始");
        After(0.1f, SetUpLevel);
    }

    private void ResetField()
    {
        Show(COMMAND_ShowBallPosition, 0f);
        Show(COMMAND_ShowBackBall, false);
        launch?.Stop();
        roundEnd?.Stop();
        gameState = GameState.None;
        ballStartPoint = ballEndPoint = middle;
        qiuCount = FirstStock;
        wonCount = 0;
        balls.PutAway(middle);
    }

    private void SetUpLevel()
    {
        string text = isDebug ? mapDataStr : World.Content.ReadText(MapFolder + CurLevel) ?? "";
        Log.Info("地图数据:\n" + text);

        if (!Map.InitMap(text))
        {
            Host.GiveUp(text.Length == 0 ? "地图数据为空" : $"The map of level {CurLevel} is broken");
            return;
        }

        Line.IsOn = true;
        balls[0].Object.ActiveSelf = true;
        Show(COMMAND_ShowBallCount, qiuCount);
        Show(COMMAND_ShowLevel, CurLevel);
        gameState = GameState.Ready;
        Hint.ActiveSelf = CurLevel == 1;
        Log.Info("准备完毕");
    }

    protected override void Tick()
    {
        if (World.Input.IsPressed)
        {
            pressIsOnBoard = !World.Pointer.IsOverUi;
            ticksPressed = 0;
        }

        if (bPause)
            return;

        if (IsAiming)
            TakeAim();
        if (IsFlying)
            TimeFlight();
        if (gameState == GameState.Takeback)
            GatherBalls();
    }

    /// <summary>Points the line at the pointer, once the press is longer than a tap.</summary>
    private void TakeAim()
    {
        ticksPressed++;
        if (ticksPressed <= TicksOfATap)
            return;

        Hint.ActiveSelf = false;
        cancelArea.ActiveSelf = true;
        aim = Field.Aim(ballStartPoint.AsVector2(), Pointer);
        gameState = GameState.Aim;
    }

    /// <summary>Shoots all balls. Called when the pointer is released after aiming.</summary>
    public void FireBall()
    {
        Log.Info("发射");
        landedCount = 0;
        flightTime = 0;
        isSpedUp = false;
        gameState = GameState.Hit;
        launch = Run(Launch());
        cancelArea.ActiveSelf = false;
        Show(COMMAND_ShowBackBall, true);
        Host.isRealBegin = true;
    }

    private IEnumerator Launch()
    {
        const int TicksBetween = 3;
        balls.Fill(qiuCount, ballStartPoint);

        for (int k = qiuCount - 1; k >= 0; k--)
        {
            balls[k].Object.Position = ballStartPoint;
            balls[k].Object.ActiveSelf = true;
            balls[k].LaunchBall(aim * GetQiuSpeed);

            int ticks = 0;
            while (ticks < TicksBetween)
            {
                yield return null;
                if (!bPause)
                    ticks++;
            }
        }
    }

    private void TimeFlight()
    {
        flightTime += World.Time.Delta;
        if (isSpedUp || flightTime <= SpeedUpAfter)
            return;

        isSpedUp = true;
        Log.Info("加速");
        for (int k = 0; k < qiuCount; k++)
            balls[k].SpeedUp();
    }

    /// <summary>Ends the flight of all balls at once, also of those that are still to be shot.</summary>
    public void BackAllBall()
    {
        if (!IsFlying)
            return;

        Log.Info("回收");
        Show(COMMAND_ShowBackBall, false);
        launch?.Stop();
        balls.Recall(qiuCount);
        landedCount = qiuCount;
        gameState = GameState.Takeback;
    }

    /// <summary>A ball has ended its flight. The first of a round decides where all gather.</summary>
    public void MoveToStartPos(ball landed)
    {
        float x = Math.Clamp(landed.Object.Position.X, ScreenLeft + 0.02f, ScreenRight - 0.02f);
        landed.Object.Position = ballEndPoint with { X = x };

        landedCount++;
        if (landedCount == 1)
        {
            gameState = GameState.Takeback;
            ballEndPoint.X = x;
            Show(COMMAND_ShowBallPosition, x);
        }

        Show(COMMAND_ShowBallCount, landedCount);
        balls.SendHome(landed);
    }

    public void AddQiu() => wonCount++;

    private void GatherBalls()
    {
        bool haveArrived = balls.Gather(ballEndPoint);
        if (haveArrived && landedCount == qiuCount)
            roundEnd = Run(EndRound());
    }

    private IEnumerator EndRound()
    {
        Show(COMMAND_ShowBallCount, qiuCount);
        gameState = GameState.Over;
        ballStartPoint = ballEndPoint;
        yield return Wait.Seconds(0.2f);

        // A rocket may still break the block that would reach the bottom line.
        while (bPause || Map.HasRockets)
            yield return null;

        EndOfRoundEvent?.Invoke();
        Map.KuaisMoveDown();

        // A block has reached the bottom line.
        if (gameState == GameState.None)
            yield break;

        gameState = GameState.Ready;
        Show(COMMAND_ShowBackBall, false);
        qiuCount += wonCount;
        wonCount = 0;
        Show(COMMAND_ShowBallCount, qiuCount);
        Log.Info("回合结束");
        checkGameOver();
    }

    /// <summary>Wins the level if no biscuit is left.</summary>
    private void checkGameOver()
    {
        if (!Map.CheckGameOver())
            return;

        Log.Info("通关--------------------");
        BounceBallDataProxy.Current.isSucess = true;
        GameOver();
    }

    public void GameOver()
    {
        Log.Info("GameOver");
        gameState = GameState.None;
        cancelArea.ActiveSelf = false;
        Line.ResetLine();
        Line.IsOn = Physics.Automatic = false;
        ResetField();
        Facade.GetInstance().SendCommand(ProConst.Notify.COMMAND_ShowFinish);
    }

    public void NextLevel()
    {
        if (CurLevel < Gloabal.ProConst.SmallGameTopLevel.BounceBall)
            CurLevel++;

        StartGameLevel();
    }

    public void GamePause(bool pause)
    {
        bPause = pause;
        Physics.Automatic = !pause;
    }

    private static void Show(string what, object body) =>
        Facade.GetInstance().SendNotification(ProConst.Notify.COMMAND_ShowMain, body, what);
}
