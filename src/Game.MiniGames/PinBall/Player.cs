using System.Numerics;
using Engine;

namespace PinBallScene;

/// <summary>A side's shot is under way, or it waits or aims.</summary>
public enum State { move, stop }

/// <summary>One side of the duel, on the node that holds its balls.</summary>
public abstract partial class Player(int id) : Component
{
    public readonly int id = id;

    public int leftBall;
    public State ballState = State.stop;

    /// <summary>The balls of this side, and those of the other one.</summary>
    public Balls[] myselfBalls = [];
    public Balls[] targetBalls = [];

    /// <summary>The ball that is shot next.</summary>
    public Balls? ball;

    protected static GameMgr gameMgr => GameMgr.Instance;

    private static Main Root => Main.Instance;

    private static SceneObject curSelectAnimation => Root.playerSlect;

    private bool IsPlaying => World.Time.Scale != 0 && !Root.IsHeld && gameMgr.curState == GameState.Game;

    public static bool CheckIsBallValid(Balls? ball) => ball is { IsLive: true, IsStill: true };

    public static void PlaySelectAnimation(SceneObject marker) =>
        marker.ScaleTo(new Vector3(1.2f, 1.2f, 1), 0.3f).From(Vector3.One).Ease(Ease.Linear).Loop(mode: LoopMode.PingPong);

    public static void StopSelectAnimation(SceneObject marker) => marker.StopTweens();

    /// <summary>Takes up the balls of a new map.</summary>
    public virtual void Init()
    {
        gameMgr.IsP1Begin = gameMgr.IsP2Begin = true;
        myselfBalls = Balls.Below(Object);
        targetBalls = Balls.Below(id == 0 ? Root.aiSite.Object : Root.playerSite.Object);
        leftBall = myselfBalls.Length;
        ResetBall();
    }

    /// <summary>Lets go of the chosen ball, so that the next turn takes another.</summary>
    public virtual void ResetBall() => ball = null;

    public void SetState(State state) => ballState = state;

    public virtual void Over()
    {
        HideSelection();
        ballState = State.stop;
    }

    /// <summary>Called in each tick of a running match.</summary>
    protected virtual void OnUpdate() { }

    /// <summary>After <see cref="OnUpdate"/>: answers the pointer.</summary>
    protected virtual void OnGui() { }

    /// <summary>Before each physics step of a running match: ends the match, or hands the turn over when all has come to rest.</summary>
    protected virtual void OnFixUpdate()
    {
        if (gameMgr.IsGameOver())
        {
            gameMgr.curState = GameState.Finish;
        }
        else if (ballState == State.move && !gameMgr.CheckIsRun())
        {
            gameMgr.turn = 1 - id;
            gameMgr.tick = 0;
            ballState = State.stop;
            PinBallDataProxy.Current.PlayRoundAnimation();
        }
    }

    /// <summary>Announces the turn and marks the next ball that can be shot. A side without one passes.</summary>
    protected bool ChooseBall()
    {
        PinBallDataProxy.Current.PlayTurnAnimation();
        for (int tries = 0; tries < myselfBalls.Length && !CheckIsBallValid(ball); tries++)
            ball = gameMgr.RandomBall();

        if (!CheckIsBallValid(ball))
        {
            EndAiming();
            return false;
        }

        var marker = curSelectAnimation;
        marker.Position = ball!.Object.Position;
        marker.LocalScale = ball.Object.LocalScale;
        marker.ActiveSelf = true;
        PlaySelectAnimation(marker.Children[0]);
        return true;
    }

    protected void Shoot(Vector2 velocity)
    {
        HideSelection();
        AudioMgr.Instance.PlayMusic(MusicType.Click);
        ball!.Velocity = velocity;
        EndAiming();
    }

    protected sealed override void PhysicsTick()
    {
        if (IsPlaying)
            OnFixUpdate();
    }

    protected sealed override void Tick()
    {
        if (!IsPlaying)
            return;

        OnUpdate();
        OnGui();
    }

    private void EndAiming()
    {
        ResetBall();
        SetState(State.move);
    }

    private static void HideSelection()
    {
        StopSelectAnimation(curSelectAnimation.Children[0]);
        curSelectAnimation.ActiveSelf = false;
    }
}
