using System.Numerics;
using Engine;

namespace BounceBallScene;

/// <summary>The cat below the bottom line. It follows the launch point, leans into the aim and frets when blocks come near.</summary>
public sealed class Launcher : Component
{
    private const int WorryingRow = Field.LosingRow + 2;
    private const float Reach = 4.7f;

    private float lean;

    public Sprite Face { get; set; } = null!;

    /// <summary>Glows along the bottom line while a block is about to reach it.</summary>
    public Sprite Warning { get; set; } = null!;

    private static Main Main => Main.Instance;

    protected override void Tick()
    {
        var at = Object.Position;
        float launchX = Math.Clamp(Main.GetBallStartPosition.X, -Reach, Reach);
        Object.Position = at with { X = float.Lerp(at.X, launchX, 0.15f) };

        lean = float.Lerp(lean, WantedLean(), 0.25f);
        Face.Object.LocalAngles = new Vector3(0, 0, lean);

        bool isWorried = MapMgr.Instance.LowestMovingRow <= WorryingRow;
        Warning.Object.ActiveSelf = isWorried;
        Warning.Tint = Warning.Tint.WithAlpha((byte)(170 + 80 * Math.Sin(World.Time.Now * 6)));

        bool hasWon = Main.GetCurGameState == GameState.None && BounceBallDataProxy.Current.isSucess;
        if (Main.IsFlying || hasWon)
            Face.Source = "BounceBallScene/cat-happy";
        else
            Face.Source = isWorried ? "BounceBallScene/cat-worried" : "BounceBallScene/cat";
    }

    /// <summary>In degrees: towards the aim, else a sway, which is wide and quick while balls fly.</summary>
    private float WantedLean()
    {
        if (Main.IsAiming)
            return -22 * Field.Aim(Main.GetBallStartPosition.AsVector2(), Main.Pointer).X;

        var (width, pace) = Main.IsFlying ? (7, 12) : (2, 2);
        return width * (float)Math.Sin(World.Time.Now * pace);
    }
}
