using System.Collections;
using System.Numerics;
using Engine;

namespace PinBallScene;

/// <summary>A ball to shoot at, and how far away it lies.</summary>
public readonly record struct Taget(Balls t, float distance);

/// <summary>The rival's side. It tries shots on the <see cref="Preview"/> while it thinks, and plays the chosen one.</summary>
public sealed partial class AIPlayer() : Player(1)
{
    private const float ThinkingTime = 4;

    private readonly List<CastHit> hits = [];
    public void WaitPlay() => Run(Think());

    public void ExitGame() => StopRoutines();

    public override void Over()
    {
        base.Over();
        ExitGame();
    }

    /// <summary>The nearest ball of the player that has a free path, else any; null when the player has none.</summary>
    public Balls? MinUnClogBall()
    {
        var targets = SortDistanceTarger(targetBalls).ConvertAll(target => target.t);
        if (targets.Count == 0)
            return null;

        var free = targets.Find(target => !HasClog(ball!, target));
        var chosen = free ?? targets[World.Random.Next(targets.Count)];
        Log.Info((free != null ? "找到无障碍球---:" : "未找到无障碍球 最终选择:") + chosen.Name);
        return chosen;
    }

    public List<Taget> SortDistanceTarger(Balls[] balls) =>
    [
        .. balls.Where(each => each.IsLive).Select(each => new Taget(each, Vector2.Distance(each.Place, ball!.Place)))
            .OrderBy(target => target.distance),
    ];

    /// <summary>The first thing that a ball would meet on its straight way to another, on whichever table the two lie.</summary>
    public SceneObject? ClogTransform(Balls from, Balls to)
    {
        var way = to.Place - from.Place;
        World.Physics.WorldOf(from.Object).CircleCast(from.Place, from.Radius, way, way.Length(), hits);
        return hits.Select(hit => hit.Shape.Collider!.Object)
            .FirstOrDefault(met => met != from.Object && met != to.Object && met.Tag != Tags.Table);
    }

    public bool HasClog(Balls from, Balls to)
    {
        if (ClogTransform(from, to) is not { } obstacle)
            return false;

        Log.Info("1障碍：" + obstacle.Name);
        return true;
    }

    protected override void OnFixUpdate()
    {
        if (gameMgr.turn == id && gameMgr.tick == 0)
        {
            ExitGame();
            ballState = State.stop;
            gameMgr.tick = 1;
            WaitPlay();
        }

        base.OnFixUpdate();
        if (gameMgr.curState == GameState.Finish)
            ExitGame();
    }

    private IEnumerator Think()
    {
        Log.Info("思考中----");
        yield return Wait.Seconds(0.1f);
        if (!ChooseBall())
            yield break;

        yield return Wait.Seconds(0.1f);
        gameMgr.curAilevel = ShotChoice.LevelFor(gameMgr.GameCountHistory, gameMgr.MyVictoryRate, gameMgr.LianshengRecord);
        gameMgr.SimulationProcess(ball!, gameMgr.curAilevel);
        for (float left = ThinkingTime; left > 0;)
        {
            yield return null;
            if (!Main.Instance.IsHeld)
                left -= World.Time.Delta;
        }

        var force = gameMgr.AiForce != Vector2.Zero ? gameMgr.AiForce : gameMgr.RandomAIForceInPreview();
        Log.Info($"AI Last force:{force}m magnitude:----------------------{force.Length()},Ailevel:{gameMgr.curAilevel}");
        Shoot(force);
    }
}
