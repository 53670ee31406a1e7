using System.Numerics;
using BounceBallScene;
using Engine;
using Gallery;
using GameState = BounceBallScene.GameState;

namespace MiniGames.Tools.BounceBall;

internal readonly record struct BounceOutcome(bool IsWon, int Rounds, int Seconds);

/// <summary>Plays bounce ball with the pointer. It follows one ball's path for a fan of angles and takes the most useful.</summary>
internal sealed class BouncePlayer(World world)
{
    private const int MostRounds = 45;
    private const int BouncesForeseen = 14;

    /// <summary>Seconds after which nobody goes on watching balls that circle between things that don't break.</summary>
    private const double Patience = 20;

    private readonly Finger finger = new(world);
    private readonly List<CastHit> hits = [];
    private readonly Dictionary<Kuai, int> touched = [];

    private static Main Game => Main.Instance;

    /// <summary>Plays a map in a world of its own. The same map always ends the same way.</summary>
    public static BounceOutcome Try(ContentIndex content, string map)
    {
        using var game = new BareGame(content, "BounceBallScene");
        Game.isDebug = true;
        Game.mapDataStr = map;
        Game.StartGameLevel();
        game.World.Advance(0.2);
        return new BouncePlayer(game.World).PlayLevel();
    }

    public BounceOutcome PlayLevel()
    {
        int rounds = 0;
        double start = world.Time.Now;
        for (; Game.GetCurGameState != GameState.None && rounds < MostRounds; rounds++)
            Shoot(BestAngle());

        bool isWon = Game.GetCurGameState == GameState.None && BounceBallDataProxy.Current.isSucess;
        return new BounceOutcome(isWon, rounds, (int)(world.Time.Now - start));
    }

    /// <summary>Aims, lets go, and waits for the round's end. Balls that fly for too long are called home.</summary>
    public void Shoot(float degrees)
    {
        var at = Game.GetBallStartPosition.AsVector2() + Direction(degrees) * 2;
        finger.Press(at);
        world.Advance(0.25);
        finger.Release(at);
        world.Tick();
        double shot = world.Time.Now;
        while (Game.IsFlying || Game.GetCurGameState == GameState.Over)
        {
            if (world.Time.Now - shot > Patience && Game.ActiveBallCount > 0)
                Game.BackAllBall();

            world.Tick();
        }

        world.Advance(0.2);
    }

    private static Vector2 Direction(float degrees) => new(MathF.Cos(degrees * Angle.ToRadians), MathF.Sin(degrees * Angle.ToRadians));

    /// <summary>Blocks count the more, the sooner they would reach the bottom line.</summary>
    private static float Urgency(Kuai block) => block.CanDown ? 1 + 40f / MathF.Pow(block.Row - Field.LosingRow, 2) : 1;

    private float BestAngle() => Enumerable.Range(0, 54).Select(step => 10.5f + 3 * step).MaxBy(Worth);

    private float Worth(float degrees)
    {
        Follow(Game.GetBallStartPosition.AsVector2(), Direction(degrees));
        return touched.Sum(pair => Urgency(pair.Key) * pair.Key switch
        {
            FangKuai block => block.CanHit ? 10 + Math.Min(block.KuaiNum, pair.Value * 15) : 0,
            TriggerKuai { CanDown: true } => 30,
            _ => 0,
        });
    }

    private void Follow(Vector2 at, Vector2 direction)
    {
        touched.Clear();
        for (int bounce = 0; bounce < BouncesForeseen; bounce++)
        {
            Game.Physics.CircleCast(at, Field.BallRadius, direction, 18, hits);
            if (Field.FirstSolid(hits) is not { } solid)
                return;

            foreach (var hit in hits)
            {
                bool isMet = hit.Shape == solid.Shape || hit.Shape.IsTrigger && hit.Distance < solid.Distance;
                if (isMet && hit.Shape.Collider?.Get<Kuai>() is { } block)
                    touched[block] = touched.GetValueOrDefault(block) + 1;
            }

            if (solid.Shape.Layer == Field.BottomLayer)
                return;

            at = solid.Centre;
            direction = Vector2.Reflect(direction, solid.Normal);
        }
    }
}
