using Engine;

namespace RollDownScene;

/// <summary>The basket below the tower. The level is won a while after all balls have come to rest in it.</summary>
public sealed class Ground : FieldPart, IContactHandler
{
    private const float RestingSpeed = 0.01f, WinWait = 2;

    private readonly HashSet<Body2D> landed = [];
    private List<Body2D> balls = [];

    /// <summary>All balls rest in the basket, and the confetti falls.</summary>
    private bool isDecided;

    public void ContactEntered(in Contact contact)
    {
        if (BallOf(contact) is { } ball && landed.Add(ball))
            Object.GetBelow<MiniGames.Onlooker>()!.Cheer();
    }

    protected override void Started()
    {
        balls = main.charactorPar.GetAllBelow<Body2D>();
        Log.Info("start----");
    }

    protected override void PhysicsTick()
    {
        if (isDecided || State.isGameOver || balls.Count == 0)
            return;
        if (Object.Parent!.Children.Count > 1 && landed.Count != State.CurrentLevel!.charactorCount)
            return;

        foreach (var ball in balls)
        {
            if (ball.Velocity.Length() > RestingSpeed || MathF.Abs(ball.Spin) > main.Physics.AngularSleepTolerance)
                return;
        }

        isDecided = true;
        Object.Need("confetti").ActiveSelf = true;
        After(WinWait, Win);
    }

    /// <summary>A window that is put away or closed doesn't wait for the confetti.</summary>
    protected override void FocusChanged(bool focused)
    {
        if (!focused)
            WinAtOnce();
    }

    /// <summary>Wins the level now if the balls lie in the basket and only the confetti still has to fall.</summary>
    public void WinAtOnce()
    {
        if (isDecided)
            Win();
    }

    private void Win()
    {
        if (!State.isGameOver)
            main.GameVictroy();
    }
}
