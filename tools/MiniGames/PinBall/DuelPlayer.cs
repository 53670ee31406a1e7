using System.Numerics;
using Engine;
using PinBallScene;

namespace MiniGames.Tools.PinBall;

/// <summary>Plays the player's side with the pointer: it foresees straight shots, and plays the best with a shaky hand.</summary>
/// <param name="shake">The largest error of its aim, in degrees.</param>
internal sealed class DuelPlayer(World world, float shake, int seed = 0)
{
    public const float CasualShake = 4, CarefulShake = 0.5f;

    private const int LongestMatch = 15 * 60 * World.TicksPerSecond;

    private static readonly float[] pulls = [2.2f, 2.9f];

    private readonly Random dice = new(seed);

    private static GameMgr Duel => GameMgr.Instance;

    /// <summary>Plays the running match to its end. Returns whether it was won, or null if it never ended.</summary>
    public bool? Play()
    {
        for (int tick = 0; tick < LongestMatch; tick++)
        {
            if (Duel.IsGameOver() && !Duel.CheckIsRun())
                return Duel.isIWinner;

            if (Duel.player1 is { IsAiming: true, ball: { } ball })
                Pull(Choose(ball));

            world.Tick();
        }

        return null;
    }

    /// <summary>Presses in the middle of the screen, pulls by so many world units, and lets go.</summary>
    public void Pull(Vector2 pull)
    {
        var from = World.Screen / 2;
        var to = (World.Screen / 2) + (pull * World.PixelsPerUnit);
        world.Input.Press(from.X, from.Y);
        world.Tick();
        world.Input.Move(to.X, to.Y);
        world.Tick();
        world.Input.Release(to.X, to.Y);
        world.Tick();
    }

    private Vector2 Choose(Balls ball)
    {
        var best = Duel.AiBallArray.Where(target => target.IsLive).OrderBy(target => Vector2.Distance(target.Place, ball.Place))
            .SelectMany(target => pulls.Select(length => Vector2.Normalize(ball.Place - target.Place) * length))
            .Concat(Enumerable.Range(0, 2).Select(_ => GameMgr.RoateVector(Vector2.UnitX * 1.1f, dice.NextSingle() * MathF.Tau)))
            .MinBy(pull => Duel.preview!.Try(ball, -pull * Duel.player1!.GetValidSpeed(pull.Length())).leftOffset);
        return GameMgr.RoateVector(best, float.DegreesToRadians(shake) * (dice.NextSingle() - dice.NextSingle()));
    }
}
