using System.Collections;
using System.Numerics;
using Engine;

namespace PinBallScene;

/// <summary>An invisible copy of the table with a physics world of its own, on which the rival tries its shots.</summary>
public sealed partial class Preview : Component
{
    private const int LongestShot = 4 * World.TicksPerSecond * Balls.StepsPerTick;

    /// <summary>The search's share of a tick. Even 24 shots of four seconds are tried in half the rival's time.</summary>
    private const int StepsPerTick = 180;

    /// <summary>How hard the rival shoots is drawn from these: four soft shots to six hard ones.</summary>
    private static readonly int[] hardnesses = [0, 0, 0, 0, 1, 1, 1, 1, 1, 1];

    /// <summary>The shots that have taken a ball.</summary>
    private readonly List<PreviewData> hits = [];

    private PhysicsWorld physics = null!;
    private Balls[] rivalBalls = [], playerBalls = [];

    /// <summary>The ball that the rival is about to shoot.</summary>
    private Balls shooter = null!;
    private int stepsLeft;

    /// <summary>The speed that a soft shot has left at its target; a hard one has twice as much.</summary>
    public float speedClamp { get; set; } = 5;

    /// <summary>Targets farther away than this are not shot at any harder.</summary>
    public float dirctionMagnitude { get; set; } = 8;

    /// <summary>The table top with its fall-off areas, which all maps share.</summary>
    public SceneObject tablePrefab { get; set; } = null!;

    private static GameMgr Duel => GameMgr.Instance;

    public void Init(SceneObject map)
    {
        StopRoutines();
        physics = World.Physics.WorldOf(Object);

        foreach (var node in map.Children)
        {
            var copy = Object.Need(node.Name);
            GameMgr.RemoveChilds(copy);
            foreach (var piece in node.Children)
                piece.Clone(copy).Name = piece.Name;
        }

        tablePrefab.Clone(Object.Need(MapMgr.TableNode)).Name = tablePrefab.Name;
        foreach (var visual in Object.GetAllBelow<Visual>())
            visual.IsOn = false;
        foreach (var animator in Object.GetAllBelow<Animator>())
            animator.IsOn = false;

        rivalBalls = Balls.Below(Object.Need(MapMgr.RivalNode));
        playerBalls = Balls.Below(Object.Need(MapMgr.PlayerNode));
    }

    /// <summary>Starts the search for a shot of that ball. It leaves its choice in <see cref="GameMgr.AiForce"/>.</summary>
    public void SimulationProcess(Balls ball, AILevel level)
    {
        Log.Info($"模拟发球aILevel:{level}{{胜率:{Duel.MyVictoryRate}}}");
        StopRoutines();
        shooter = GetPreviewTar(ball);
        Duel.AiForce = Vector2.Zero;
        Run(Search(level));
    }

    private IEnumerator Search(AILevel level)
    {
        hits.Clear();
        ResetPosition();
        int before = GetTargetLeft();
        foreach (var shot in Candidates())
        {
            Launch(shooter, shot);
            do
            {
                yield return null;
            }
            while (Simulation(StepsPerTick));

            if (GetTargetLeft() != before)
                hits.Add(new PreviewData(shot, GetAiLeft(), GetTargetLeft()));
        }

        Duel.AiForce = ShotChoice.Choose(hits, level, World.Random)?.force ?? Vector2.Zero;
    }

    /// <summary>A fan of shots at each ball of the player, a finer one when few are left.</summary>
    private List<Vector2> Candidates()
    {
        var targets = GetLivedTranform();
        var dice = World.Random;
        var (shotsPerTarget, fineness) = targets.Length <= 3 ? (5, 9f) : (3, 5f);

        // In half of the searches the offset runs on from target to target, which brings in wide shots.
        bool runsOn = dice.Next(2) == 1;
        var shots = new List<Vector2>();
        foreach (var target in targets)
        {
            for (int i = 0; i < shotsPerTarget; i++)
            {
                int offset = (runsOn ? 4 - (shots.Count % 5) : i) - (shotsPerTarget / 2);
                shots.Add(Aim(target.Place, offset / fineness, hardnesses[dice.Next(hardnesses.Length)]));
            }
        }

        return shots;
    }

    /// <param name="aside">How far the shot turns from the straight line; at a half it only grazes the target.</param>
    /// <param name="hardness">0 or 1.</param>
    private Vector2 Aim(Vector2 target, float aside, int hardness)
    {
        var way = target - shooter.Place;
        way = GameMgr.RoateVector(way, MathF.Atan(shooter.Radius / way.Length()) * 4 * aside).AtMost(dirctionMagnitude);
        return Vector2.Normalize(way) * ((2 * way.Length()) + (speedClamp * (hardness + 1)));
    }

    private void Launch(Balls ball, Vector2 velocity)
    {
        ResetPosition();
        ball.Velocity = velocity;
        stepsLeft = LongestShot;
    }

    /// <summary>Lays the copy out as the live table is.</summary>
    public void ResetPosition()
    {
        Follow(playerBalls, Duel.PlayerBallArray);
        Follow(rivalBalls, Duel.AiBallArray);
    }

    private static void Follow(Balls[] copies, Balls[] live)
    {
        for (int i = 0; i < copies.Length; i++)
        {
            copies[i].ResetBall();
            copies[i].Object.LocalPosition = live[i].Object.Position;
            copies[i].Object.ActiveSelf = live[i].IsLive;
        }
    }

    /// <returns>Whether the shot goes on after these steps.</returns>
    private bool Simulation(int steps)
    {
        for (; steps > 0; steps--)
        {
            if (stepsLeft-- <= 0 || !CheckIsRun())
                return false;

            Balls.Roll(physics, playerBalls, rivalBalls);
        }

        return true;
    }

    public bool CheckIsRun() => GameMgr.AnyMoves(playerBalls) || GameMgr.AnyMoves(rivalBalls);

    /// <summary>Plays one shot of a live ball of either side to its end, inside the call.</summary>
    public PreviewData Try(Balls ball, Vector2 velocity)
    {
        Launch(GetPreviewTar(ball), velocity);
        Simulation(LongestShot);
        return new PreviewData(velocity, GetAiLeft(), GetTargetLeft());
    }

    /// <summary>The shot for when the search has found none: straight at a ball, or a nudge aside if the way is dangerous.</summary>
    public Vector2 RandomAIForce()
    {
        Log.Info("随机 球");
        if (Duel.MinUnClogBall() is not { } live)
            return Vector2.Zero;

        StopRoutines();
        ResetPosition();
        var target = GetPreviewTar(live);
        Log.Info($"aiball.name:{shooter.Name},tar.name:{target.Name}");
        if (Duel.ClogTransform(shooter, target) is { Tag: Tags.Hole or Tags.Bounce or Tags.RivalBall } obstacle)
            return NudgePast(obstacle, target);

        Log.Info("处理随机击打");
        var dice = World.Random;
        return Aim(target.Place, (dice.Next(5) - 2) / 9f, dice.Next(2));
    }

    /// <summary>A gentle shot past an obstacle, on the side where the target lies. It turns more where the obstacle is close.</summary>
    private Vector2 NudgePast(SceneObject obstacle, Balls target)
    {
        Log.Info("无法躲避障碍------------------" + obstacle.Tag);
        var inTheWay = obstacle.Position.AsVector2();
        float aside = Vector2.Distance(shooter.Place, inTheWay) < 1 ? 2.5f : 1;
        if ((inTheWay - shooter.Place).Cross(inTheWay - target.Place) < 0)
            aside = -aside;

        var way = Vector2.Normalize(GameMgr.RoateVector(target.Place - shooter.Place, aside));
        return way * (Duel.curAilevel == AILevel.Max ? 1 : World.Random.Next(1, 3));
    }

    public int GetAiLeft() => GameMgr.GetLiveBallCount(rivalBalls);

    public int GetTargetLeft() => GameMgr.GetLiveBallCount(playerBalls);

    private Balls[] GetLivedTranform() => Array.FindAll(playerBalls, ball => ball.IsLive);

    /// <summary>The copy of a ball or a bounce wall of the live table.</summary>
    private T GetPreviewTar<T>(T live) where T : TablePiece => Object.Need(live.Object.Parent!.Name).Children[live.Object.Index].Get<T>()!;
}
