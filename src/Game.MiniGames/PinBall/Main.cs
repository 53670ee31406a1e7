using System.Collections;
using System.Numerics;
using Engine;
using MiniGames;

namespace PinBallScene;

/// <summary>The root of the duel: it opens a match, steps the table, counts the time and reports the end.</summary>
public sealed class Main : QVFW.SingletonMono<Main>
{
    private const float FinishDelay = 2;

    /// <summary>The cancel target lies on a layer of its own, over the table. What lies on the last one passes its like.</summary>
    private const int TableLayer = 0, CancelLayer = 5, BallLayer = 8, LooseLayer = 22;

    /// <summary>Holds the search for a rival, the clock and the result back while the first help is shown.</summary>
    public bool Pause;

    /// <summary>Lets the table stand still, and the rival wait with its shot, until the player is back.</summary>
    public bool IsHeld;

    private PinBallDataProxy pinBallDataProxy = null!;
    private PhysicsWorld physics = null!;
    private (int Mine, int Rival) announced;
    private float partOfSecond;
    private double resultTime;

    private static AudioMgr Audio => AudioMgr.Instance;
    private static SmallGameMgr Host => SmallGameMgr.Instance;

    /// <summary>A side has lost its last ball, and the match is not settled yet.</summary>
    [NotASetting]
    public bool IsDecided { get; private set; }

    /// <summary>What is left of the pause between the end of the match and its result.</summary>
    public float SecondsToResult => (float)(resultTime - World.Time.Now);

    public SceneObject Map { get; set; } = null!;

    public MySelf playerSite { get; set; } = null!;

    public AIPlayer aiSite { get; set; } = null!;

    public Preview preview { get; set; } = null!;

    /// <summary>The ring around the ball that is shot next. Both sides share it.</summary>
    public SceneObject playerSlect { get; set; } = null!;

    public SceneObject AiSlect => playerSlect;

    /// <summary>A hand that shows a new player how the ball is pulled back.</summary>
    public SceneObject hint { get; set; } = null!;

    public SceneObject fingerPress { get; set; } = null!;

    public SceneObject arrow { get; set; } = null!;

    public SceneObject cancer { get; set; } = null!;

    public Particles Sparks { get; set; } = null!;

    private static GameMgr Duel => GameMgr.Instance;

    public void StartGame()
    {
        pinBallDataProxy = PinBallDataProxy.Current;
        Restart(WaitStart());
    }

    public void NextLevel() => Restart(StartLevel(longestSearch: 5));

    public void ExitGame()
    {
        Duel.curState = GameState.Wait;
        IsDecided = false;
        Duel.GameOver();
        StopRoutines();
    }

    public void Spark(Vector2 at, int count)
    {
        Sparks.Object.Position = new Vector3(at, 0);
        Sparks.Emit(count);
    }

    protected override void Created()
    {
        World.Seed(unchecked((int)World.Time.Date.Ticks));
        Duel.Reset();
        MapMgr.Instance.LoadAllFiles();
        Duel.LoadAiName();
        physics = World.Physics.WorldOf(Object);
        physics.Layers.SetTouch(LooseLayer, LooseLayer, false);
        physics.Layers.SetTouch(BallLayer, CancelLayer, false);
        physics.Layers.SetTouch(TableLayer, CancelLayer, false);
    }

    protected override void PhysicsTick()
    {
        if (World.Time.Scale == 0 || IsHeld)
            return;

        for (int step = 0; step < Balls.StepsPerTick; step++)
            Balls.Roll(physics, Duel.PlayerBallArray, Duel.AiBallArray);
    }

    protected override void Tick()
    {
        if (Pause || IsHeld)
            return;

        if (PlayClock.Count(ref partOfSecond, World.Time.Delta))
            Duel.playTime++;

        if (Duel.curState == GameState.Wait)
            return;

        if (announced != (Duel.PlayerLeftCount, Duel.AIleftCount))
            AnnounceBalls();
        if (Duel.curState != GameState.Finish)
            return;

        Duel.curState = GameState.Wait;
        Restart(DelayShowFinish());
    }

    /// <summary>When the window is put away or closed, a decided match ends without waiting for its last shot.</summary>
    protected override void FocusChanged(bool focused)
    {
        if (!focused && IsDecided)
            ShowResult();
    }

    private void Restart(IEnumerator routine)
    {
        StopRoutines();
        Run(routine);
    }

    private void AnnounceBalls()
    {
        announced = (Duel.PlayerLeftCount, Duel.AIleftCount);
        pinBallDataProxy.UpdateLeftBall();
    }

    private IEnumerator WaitStart()
    {
        Audio.PlayMusic(MusicType.Bg);
        Duel.mainScript = this;
        yield return Wait.Seconds(1);
        Duel.nMapIndex = MapMgr.Instance.RandomMapIndex();
        Restart(StartLevel(longestSearch: 4));
    }

    private IEnumerator StartLevel(int longestSearch)
    {
        Audio.PlayMusic(MusicType.Bg);
        Duel.playTime = 0;
        if (!MapMgr.Instance.CreateMaps(Duel.nMapIndex))
        {
            Host.GiveUp($"the map {Duel.GetCurrentMapName()} is missing or broken");
            yield break;
        }

        Duel.SetPlayer(playerSite, aiSite, preview);
        pinBallDataProxy.UpDateLevelMap(Duel.GetCurrentMapName());
        AnnounceBalls();
        foreach (var ball in Duel.PlayerBallArray.Concat(Duel.AiBallArray))
            ball.Appear();

        while (Pause)
            yield return null;

        pinBallDataProxy.PlayMatching();
        yield return Wait.Seconds(World.Random.Next(2, longestSearch + 1));
        pinBallDataProxy.StopMatching();
        Duel.RandomTurn();
        yield return Wait.Seconds(0.2f);
        pinBallDataProxy.PlayRoundAnimation();
        yield return Wait.Seconds(0.1f);
        Duel.curState = GameState.Game;
    }

    private IEnumerator DelayShowFinish()
    {
        IsDecided = true;
        resultTime = World.Time.Now + FinishDelay;

        // The last shot rolls on after the end is seen, and may still take the winner's last ball.
        while (Duel.CheckIsRun() && SecondsToResult > 0)
            yield return null;

        ShowResult();
    }

    private void ShowResult()
    {
        Duel.IsGameOver();
        AnnounceBalls();
        Facade.GetInstance().SendCommand(ProConst.Notify.COMMAND_ShowFinishUI);
    }
}
