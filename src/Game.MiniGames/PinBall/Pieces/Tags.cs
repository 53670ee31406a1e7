/*
 * Tags by which map checks and the sinking effect tell the sides' balls apart.
 */
namespace PinBallScene;

public static class Tags
{
    public const string PlayerBall = "ball0", RivalBall = "ball1";
    public const string Preview = "Preview", Table = "BallTable", Hole = "Hole", Bounce = "bounce";
}
