using System.Numerics;
using Engine;
using SkiaSharp;

namespace PinBallScene;

/// <summary>The player's side: press anywhere, pull back like a slingshot, let go.</summary>
public sealed partial class MySelf() : Player(0)
{
    private const float ShortestArrow = 1, LongestArrow = 3.5f;

    private readonly List<Collider2D> underPointer = [];

    private Camera camera = null!;

    /// <summary>Marks where the pull began.</summary>
    private SceneObject press = null!;

    /// <summary>Lies on the ball and points where it will go. A longer pull stretches its shaft.</summary>
    private SceneObject arrow = null!;
    private Sprite shaft = null!, head = null!;

    /// <summary>Letting go over it ends a pull without a shot.</summary>
    private SceneObject cancelTarget = null!;

    private float lengthAtLastMove;
    private bool isPressDown;
    private bool hasShot;

    private static Main Root => Main.Instance;

    /// <summary>The player has never ended a match.</summary>
    private static bool IsNewPlayer => Facade.GetInstance().InstanceProxy<PinBallArchiveProxy>().Archive.gameCountHistory == 0;

    public float speedScale { get; set; } = 5;

    /// <summary>The longest pull, in world units.</summary>
    public float dirctionMagnitude { get; set; } = 3;

    public float wakeTime { get; set; } = 0.5f;

    public bool IsAiming => gameMgr is { curState: GameState.Game, turn: 0, tick: > 0 } && ballState == State.stop;

    private Vector2 InputPosition => camera.ScreenToWorld(World.Input.Position).AsVector2();

    private Vector2 Pull => (InputPosition - press.Position.AsVector2()).AtMost(dirctionMagnitude);

    public override void Init()
    {
        base.Init();
        press = Root.fingerPress;
        arrow = Root.arrow;
        shaft = arrow.Need<Sprite>("shaft");
        head = arrow.Children[^1].Get<Sprite>()!;
        cancelTarget = Root.cancer;
        camera = World.FindByTag(SmallGameMgr.CameraTag)!.Get<Camera>()!;
    }

    /// <summary>What the length of a pull is multiplied by to give the ball's speed.</summary>
    public float GetValidSpeed(float pull) =>
        pull switch { < 0.5f => 2, < 1 => 4, < 1.5f => 6, < 2 => 8, < 2.5f => 10, >= 2.5f => 13, _ => speedScale };

    /// <summary>The place of the cancel target for a press: above it, and moved in from the screen's edges. Below it at the top.</summary>
    public Vector2 SetCancerPosition(Vector2 pressed)
    {
        const float Above = 4, Aside = 1;
        var onScreen = camera.WorldToScreen(new Vector3(pressed, 0));
        bool isAtLeftEdge = onScreen.X < 50;
        bool isAtRightEdge = onScreen.X + 200 > World.Screen.X;
        bool isAtTop = onScreen.Y + 450 > World.Screen.Y;
        float x = (isAtLeftEdge ? Aside : 0) - (isAtRightEdge ? Aside : 0);
        return pressed + new Vector2(x, isAtTop ? -Above : Above);
    }

    public override void Over()
    {
        base.Over();
        Root.hint.ActiveSelf = false;
        HideAim();
    }

    /// <summary>Ends a pull without a shot.</summary>
    public void LetGo()
    {
        if (isPressDown)
            HideAim();
    }

    protected override void OnUpdate()
    {
        if (gameMgr.turn != id || gameMgr.tick != 0 || gameMgr.IsGameOver())
            return;

        gameMgr.tick++;
        if (ChooseBall() && IsNewPlayer && !hasShot)
            ShowHint();
    }

    protected override void OnGui()
    {
        if (!IsAiming || gameMgr.IsGameOver())
            return;

        var input = World.Input;
        if (input.IsPressed && !World.Pointer.IsOverUi)
            Press();
        else if (isPressDown && input.Moved != Vector2.Zero)
            Drag();

        if (input.IsReleasedElsewhere)
            LetGo();
        if (isPressDown && input.IsReleased)
            Release();
    }

    /// <summary>A pull must not outlast the window: the release would never come, or come as a shot.</summary>
    protected override void FocusChanged(bool focused)
    {
        if (!focused)
            LetGo();
    }

    private void Press()
    {
        isPressDown = true;
        Root.hint.ActiveSelf = false;
        lengthAtLastMove = 0;
        press.Position = new Vector3(InputPosition, 0);
        press.ActiveSelf = true;
        arrow.Position = ball!.Object.Position;
        arrow.ActiveSelf = true;
        cancelTarget.Position = new Vector3(SetCancerPosition(InputPosition), 0);
        ShowPull(Vector2.UnitY * 0.01f);
    }

    private void Drag()
    {
        float length = ShowPull(Pull);

        // Easing the pull off shows that the player has second thoughts.
        if (MathF.Round(length) < MathF.Round(lengthAtLastMove))
            cancelTarget.ActiveSelf = true;

        lengthAtLastMove = length;
    }

    /// <returns>The arrow's length.</returns>
    private float ShowPull(Vector2 pull)
    {
        float length = Math.Clamp(pull.Length(), ShortestArrow, LongestArrow);

        // The ball goes away from the finger, so half a turn comes on top.
        arrow.LocalAngles = new Vector3(0, 0, 540 - float.RadiansToDegrees(MathF.Atan2(pull.X, pull.Y)));
        head.Object.LocalPosition = head.Object.LocalPosition with { Y = length };
        shaft.Object.LocalScale = new Vector3(1, length, 1);

        // From pale yellow to a full red.
        shaft.Tint = head.Tint = SKColor.FromHsv(58 - (4 * GetValidSpeed(pull.Length())), 10 + (pull.Length() * 20), 100);
        press.Children[0].LocalPosition = new Vector3(pull, 0);
        return length;
    }

    /// <summary>Shoots, unless the pull is cancelled, or too short to move the ball: a click with a shaky hand costs no turn.</summary>
    private void Release()
    {
        World.Physics.AllAt(InputPosition, underPointer);
        bool isCancelled = underPointer.Exists(collider => collider.Name.Contains("Cancel"));
        var pull = Pull;
        float speed = GetValidSpeed(pull.Length());
        var velocity = -pull * speed;
        HideAim();

        if (isCancelled)
        {
            Log.Info("取消施法-----");
        }
        else if (velocity.Length() >= Balls.SlowestRoll)
        {
            Log.Info($"击球成功：direction:{pull},velocity:{velocity}velocity.magnitude:{velocity.Length()},speed:{speed}");
            hasShot = true;
            Shoot(velocity);
        }
    }

    private void ShowHint()
    {
        Root.hint.Position = ball!.Object.Position;
        Root.hint.ActiveSelf = true;
    }

    private void HideAim() => isPressDown = press.ActiveSelf = arrow.ActiveSelf = cancelTarget.ActiveSelf = false;
}
