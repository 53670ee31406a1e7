using System.Numerics;
using Engine;

namespace RollDownScene;

/// <summary>Sinks the camera after the upper ball until the base is in view, and keeps the background on it.</summary>
public sealed class MainCamera : FieldPart
{
    private const float Offset = 3; // units a second
    private const float Slack = 0.5f; // pixels

    public bool CanMove;

    private readonly Dictionary<CharactorBall, float> startHeights = []; // on the screen
    private SceneObject backdrop = null!;
    private SceneObject hedges = null!;

    /// <summary>The height after which the picture of the hedges repeats itself.</summary>
    public float HedgePeriod { get; set; } = 1;

    /// <summary>A very tall screen has room to stop the camera sooner.</summary>
    private static float radioOffset => World.Screen.Y >= 3 * World.Screen.X ? 1.5f : 1;

    public void Init()
    {
        startHeights.Clear();
        foreach (var ball in main.charactorPar.GetAllBelow<CharactorBall>())
            startHeights[ball] = ball.OnScreen.Y;
    }

    /// <summary>The ball that the camera follows: of two, the upper one.</summary>
    public CharactorBall? GetLowBall()
    {
        CharactorBall? upper = null;
        foreach (var ball in startHeights.Keys)
        {
            if (!ball.IsDestroyed && (upper == null || ball.Object.LocalPosition.Y > upper.Object.LocalPosition.Y))
                upper = ball;
        }

        return upper;
    }

    protected override void Started()
    {
        backdrop = Object.Need("bg");
        hedges = Object.Need("hedges");
    }

    protected override void LateTick()
    {
        var eye = _2dCamera.Object;
        if (MustSink())
            eye.Position -= new Vector3(0, Offset * World.Time.Delta, 0);

        backdrop.Position = eye.Position with { Z = 0 };
        hedges.Position = new Vector3(0, MathF.Round(eye.Position.Y / HedgePeriod) * HedgePeriod, 0);
    }

    private bool MustSink() => !State.isGameOver && CanMove && main.Physics.Automatic
        && GetLowBall() is { } ball && ball.OnScreen.Y < startHeights[ball] - Slack && !ShowsBase();

    private bool ShowsBase() => main.floor.Object.Children is [.., { Tag: Main.BaseTag } dizuo]
        && _2dCamera.WorldToScreen(dizuo.Position).Y > dizuo.Children[0].Get<Sprite>()!.Bounds.Height / radioOffset;
}
