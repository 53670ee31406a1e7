using System.Numerics;

namespace PinBallScene;

public sealed partial class AIPlayer
{
    private readonly List<(Balls Ball, Vector3 Place)> snapshot = [];

    /// <summary>Notes where the balls of both sides lie, for <see cref="ResetPreStep"/>.</summary>
    [PublicAPI]
    public void SetAllBallPosition()
    {
        snapshot.Clear();
        snapshot.AddRange(myselfBalls.Concat(targetBalls).Where(each => each.IsLive).Select(each => (each, each.Object.Position)));
    }

    /// <summary>Takes back all shots since <see cref="SetAllBallPosition"/>.</summary>
    [PublicAPI]
    public void ResetPreStep()
    {
        foreach (var each in myselfBalls.Concat(targetBalls))
            each.Object.ActiveSelf = false;

        foreach (var (each, place) in snapshot)
        {
            each.ResetBall();
            each.Object.Position = place;
            each.Object.ActiveSelf = true;
        }

        gameMgr.SetLeftBalls();
    }
}
