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

    protected override void Tick()
    {
        var main = Main.Instance;
        var at = Object.Position;
        Object.Position = at with { X = float.Lerp(at.X, Math.Clamp(main.GetBallStartPosition.X, -Reach, Reach), 0.15f) };
        float wanted = main.IsAiming ? -22 * Field.Aim(main.GetBallStartPosition.AsVector2(), main.Pointer).X
            : (main.IsFlying ? 7 : 2) * (float)Math.Sin(World.Time.Now * (main.IsFlying ? 12 : 2));
        lean = float.Lerp(lean, wanted, 0.25f);
        Face.Object.LocalAngles = new Vector3(0, 0, lean);

        bool worried = MapMgr.Instance.LowestMovingRow <= WorryingRow;
        Warning.Object.ActiveSelf = worried;
        Warning.Tint = Warning.Tint.WithAlpha((byte)(170 + 80 * Math.Sin(World.Time.Now * 6)));
        Face.Source = main.IsFlying || main.IsCleared ? "BounceBallScene/cat-happy"
            : worried ? "BounceBallScene/cat-worried"
            : "BounceBallScene/cat";
    }
}
