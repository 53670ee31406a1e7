using System.Numerics;
using Engine;

namespace RollDownScene;

/// <summary>A component somewhere below the game's root.</summary>
public abstract class FieldPart : Component
{
    /// <summary>Pixels above the screen's lower edge from which a block counts as in view.</summary>
    protected const float ViewEdge = 5;

    protected static RollDownMgr State => RollDownMgr.Instance;

    protected Main main => field ??= Get<Main>() ?? Object.GetAbove<Main>()!;

    protected Camera _2dCamera => main._2dCamera;

    public Vector3 OnScreen => _2dCamera.WorldToScreen(Object.Position);

    public static Body2D? BallOf(in Contact contact) => contact.Other.Collider is { Object.Tag: Main.BallTag } ball ? ball.Body : null;
}

/// <summary>A block. It stands still and carries the tower until it comes into view; from then on it can fall and tumble.</summary>
public sealed class Kuai : FieldPart
{
    private const float Slippery = 0.2f;

    public int id; // its shape

    public Body2D rigidbody2d => field ??= Get<Body2D>()!;

    protected override void Started()
    {
        foreach (var frost in Object.Children[0].Children) frost.ActiveSelf = main.physicsMaterial2D.Friction < Slippery;
    }

    protected override void PhysicsTick()
    {
        if (rigidbody2d.Kind == BodyKind.Static && OnScreen.Y > ViewEdge) rigidbody2d.Kind = BodyKind.Dynamic;
    }
}

/// <summary>On a block's picture: removes the block once it has fallen out of view.</summary>
public sealed class Visible : FieldPart
{
    private const float FallingSpeed = 0.5f;

    private Body2D r2d = null!;
    private float reach; // pixels from the picture's middle to its corners, however it is turned

    protected override void Started()
    {
        var bounds = Get<Sprite>()!.Bounds;
        r2d = Object.Parent!.Get<Body2D>()!;
        reach = new Vector2(bounds.Width, bounds.Height).Length() / 2 / World.PixelsPerUnit * World.Screen.Y / (2 * _2dCamera.Size);
    }

    protected override void PhysicsTick()
    {
        if (r2d is not { Kind: BodyKind.Dynamic } || r2d.Velocity.Length() <= FallingSpeed) return;
        var at = OnScreen;
        if (at.Y >= -reach && at.X >= -reach && at.X <= World.Screen.X + reach) return;
        Log.Info("销毁:" + r2d.Velocity.Length());
        r2d.Object.ActiveSelf = false;
    }
}

/// <summary>A ball of wool, which thuds when it lands.</summary>
public sealed class CharactorBall : FieldPart, IContactHandler
{
    public const int LightMass = 5;

    private const float QuietTime = 0.3f, SmallestMove = 0.3f;

    public float mass = LightMass;

    private double lastContact;
    private float lastY;
    private bool isMoving;

    public void ContactEntered(in Contact contact)
    {
        if (contact.Other.Collider?.Object.Tag is not (Main.BlockTag or Main.BaseTag)) return;
        bool isBig = Object.LocalScale.X >= 1 || mass > LightMass;
        if (isMoving && World.Time.Real - lastContact > QuietTime) RollDownAudio.Instance.PlayFallDownMusic(isBig);
        lastContact = World.Time.Real;
    }

    protected override void Started()
    {
        Get<Body2D>()!.Mass = mass;
        lastContact = World.Time.Real;
        lastY = OnScreen.Y;
    }

    protected override void Tick()
    {
        float y = OnScreen.Y;
        isMoving = MathF.Abs(y - lastY) > SmallestMove;
        lastY = y;
    }
}

/// <summary>The basket below the tower. The level is won a while after all balls have come to rest in it.</summary>
public sealed class Ground : FieldPart, IContactHandler
{
    private const float RestingSpeed = 0.01f, WinWait = 2, CushionDamping = 6;

    private readonly HashSet<Body2D> landed = [];
    private List<Body2D> balls = [];

    /// <summary>All balls rest in the basket, and the confetti falls.</summary>
    private bool isDecided;

    public void ContactEntered(in Contact contact)
    {
        if (BallOf(contact) is not { } ball || !landed.Add(ball)) return;
        ball.Damping = ball.SpinDamping = CushionDamping;
        Object.GetBelow<MiniGames.Onlooker>()!.Cheer();
    }

    protected override void Started()
    {
        balls = main.charactorPar.GetAllBelow<Body2D>();
        Log.Info("start----");
    }

    protected override void PhysicsTick()
    {
        if (isDecided || State.isGameOver || balls.Count == 0) return;
        if (Object.Parent!.Children.Count > 1 && landed.Count != State.CurrentLevel!.charactorCount) return;
        foreach (var ball in balls)
        {
            if (ball.Velocity.Length() > RestingSpeed || MathF.Abs(ball.Spin) > main.Physics.AngularSleepTolerance) return;
        }
        isDecided = true;
        Object.Need("confetti").ActiveSelf = true;
        After(WinWait, Win);
    }

    /// <summary>A window that is put away or closed doesn't wait for the confetti.</summary>
    protected override void FocusChanged(bool focused)
    {
        if (!focused) WinAtOnce();
    }

    /// <summary>Wins the level now if the balls lie in the basket and only the confetti still has to fall.</summary>
    public void WinAtOnce()
    {
        if (isDecided) Win();
    }

    private void Win()
    {
        if (!State.isGameOver) main.GameVictroy();
    }
}

/// <summary>A zone of thorns. The run is lost as soon as a ball enters it.</summary>
public sealed class Wall : FieldPart, ITriggerHandler
{
    public void TriggerEntered(in Contact contact)
    {
        if (State.isGameOver || BallOf(contact) == null) return;
        main.Physics.Automatic = false;
        Log.Info("撞墙了游戏结束---");
        main.Gameover();
    }
}

/// <summary>Keeps two borders outside the view's edges, wherever the camera is.</summary>
public sealed class SideCollider : FieldPart
{
    private const float halfColliderWidth = 0.5f, Margin = 3;

    private SceneObject leftBorderCollider = null!;
    private SceneObject rightBorderCollider = null!;

    protected override void Started()
    {
        leftBorderCollider = Object.Need("leftSide");
        rightBorderCollider = Object.Need("rightSide");
    }

    protected override void Tick()
    {
        float halfScreenWidth = _2dCamera.Size * _2dCamera.Aspect;
        var right = new Vector3(halfScreenWidth + halfColliderWidth + Margin, _2dCamera.Object.Position.Y + Margin, 0);
        if (rightBorderCollider.Position == right) return;
        leftBorderCollider.Position = right with { X = -right.X };
        rightBorderCollider.Position = right;
    }
}
