/*
 * Scores a count of balls left by GameMgr's rule: 3 give 300.
 */
namespace PinBallScene;

public sealed partial class UICrontroler
{
    [PublicAPI]
    public static int GetScore(int ballsLeft) => GameMgr.ScoreFor(ballsLeft);
}
