using System.Numerics;
using Engine;
using RollDownScene;

namespace MiniGames.Tools.RollDown;

/// <summary>Plays a running level by the pointer, as a patient player does: from the top down, keeping a rim at both sides.</summary>
internal sealed class RollPlayer(Main game)
{
    private const int ShortestWait = 24, LongestWait = 150, Limit = 10 * 60 * World.TicksPerSecond;
    private const float Calm = 0.25f, Rim = 1.4f, Margin = 60, TopRow = 170;

    private static RollDownMgr State => RollDownMgr.Instance;

    private World World => game.World;

    /// <summary>Plays until the run ends; true for a win.</summary>
    /// <exception cref="TimeoutException">The run is stuck.</exception>
    public bool Play()
    {
        for (int tick = 0; tick < Limit && State.isGameOver; tick++)
            World.Tick();

        var balls = game.charactorPar.GetAllBelow<Body2D>();
        for (int tick = 0, waited = 0; !State.isGameOver; tick++, waited++)
        {
            if (tick > Limit)
                throw new TimeoutException($"Level {State.levelIndex + 1} doesn't end");

            World.Tick();
            if (waited < ShortestWait || (waited < LongestWait && balls.Exists(ball => ball.Velocity.Length() > Calm)))
                continue;

            waited = 0;
            if (Choose() is not { } point)
                continue;

            World.Input.Press(point.X, point.Y);
            World.Tick();
            World.Input.Release(point.X, point.Y);
        }

        return State.isSucess;
    }

    private static IEnumerable<Vector3> CellsOf(Kuai block) =>
        SlabPacking.GetBlockLocalPosion(block.id).Select(cell => block.Object.ToWorld(BuidingBlockMgr.MiddleOf(cell)));

    /// <summary>Higher blocks go first; those at the tower's edges count as lower than they are.</summary>
    private static float Urgency(Kuai block) =>
        CellsOf(block).Max(at => at.Y) - (CellsOf(block).Any(at => MathF.Abs(at.X) > 1.5f * BuidingBlockMgr.basecellSize) ? Rim : 0);

    private Vector2? Choose() => game.floor.Object.GetAllBelow<Kuai>(hidden: false).OrderByDescending(Urgency).SelectMany(CellsOf)
        .Select(at => (Vector2?)game._2dCamera.WorldToScreen(at).AsVector2())
        .FirstOrDefault(at => at is { X: > Margin, Y: > Margin } seen
            && seen.X < World.Screen.X - Margin && seen.Y < World.Screen.Y - TopRow);
}
