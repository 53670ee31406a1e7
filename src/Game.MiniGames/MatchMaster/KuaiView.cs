using System.Numerics;
using Engine;
using SkiaSharp;

namespace RedidAdidovOzara;

/// <summary>The scene object of a tile: its face on its body, its place in the draw order, and its flight to the hand.</summary>
public sealed class KuaiView
{
    private const float MoveSpeed = 20;

    /// <summary>In the draw order a pressed tile lies over all others, and the hand over that.</summary>
    private const int Lifted = 10000, Held = 200000;

    /// <summary>Seconds for which a lost board still stands, so that the player sees the full hand.</summary>
    private const float LastLook = 0.75f;
    private const float LastFlight = 0.2f;
    private const float FallTime = 0.45f;

    private static readonly Vector3 firstSlot = new(-4.1f, 5.5f, 0);

    // Covered tiles are darker in the warm colour of the tray. Half of the light would turn cream tiles to mud, and hide what they show.
    private static readonly SKColor freeTint = SKColors.White, coveredTint = new(0xde, 0xc4, 0xac);

    private readonly Sprite face;
    private readonly Sprite body;
    private readonly OnPress onpress;
    private readonly Collider2D collider;
    private readonly int restingOrder;
    private Vector3 goal;
    private bool hasMoved;
    private bool isHeld;

    public KuaiView(Kuai tile, Main scene)
    {
        var (x, y, depth) = tile.kuaiPos;
        Object = scene.KuaiObj.Make(scene.MapRoot);
        Object.Name = tile.kuaiPos.ToString();
        face = Object.Get<Sprite>()!;
        body = Object.Need<Sprite>("pai");
        onpress = Object.Get<OnPress>()!;
        collider = Object.Get<Collider2D>()!;
        face.Source = scene.KuaiAtlas + tile.kuaiType;
        Order = restingOrder = x + (10 * y) + (100 * depth) + 1;

        // Dealt from below the screen, layer upon layer.
        var place = tile.kuaiPos.GetMapPosition(tile.isOdd);
        Object.LocalPosition = new Vector3(place.X / 3, -10, 0);
        Object.MoveLocalTo(place, 0.35f).After((depth * 0.05f) + (y * 0.02f) + (MathF.Abs(place.X) * 0.01f)).Ease(Ease.OutCubic);
    }

    public SceneObject Object { get; }

    public bool IsFlying { get; private set; }

    /// <summary>Set while another tile hides it wholly. That spares the drawing of about half of a tall pile.</summary>
    public bool IsHidden
    {
        set => face.IsOn = body.IsOn = !value;
    }

    private int Order
    {
        set
        {
            body.Order = value;
            face.Order = value + 1;
        }
    }

    public void SetActive(bool isFree)
    {
        onpress.bActicve = collider.IsOn = isFree;
        face.Tint = body.Tint = isFree ? freeTint : coveredTint;
    }

    public void OnPress(bool isPressed) => Order = restingOrder + (isPressed ? Lifted : 0);

    public void Move2Hand(int slot)
    {
        Object.StopTweens();

        // On its way it would take the taps that are meant for the tiles below.
        collider.IsOn = false;
        IsFlying = isHeld = true;
        goal = firstSlot + new Vector3(Kuai.offset * slot, 0, 0);
        Order = Held + (2 * slot);
    }

    /// <summary>Moves on towards its slot; true in the tick after it has landed there.</summary>
    public bool Fly(float seconds)
    {
        if (!IsFlying)
            return false;

        if (Vector3.DistanceSquared(Object.Position, goal) > 1e-6f)
        {
            Object.Position = Towards(Object.Position, goal, MoveSpeed * seconds);
            hasMoved = true;
            return false;
        }

        bool hasLanded = hasMoved;
        hasMoved = IsFlying = false;
        return hasLanded;
    }

    /// <summary>Pops, as one of a triple.</summary>
    public void Vanish()
    {
        Retire();
        Main.Instance.Sparkle(Object.Position);
        Object.ScaleTo(0, 0.25f).Ease(Ease.InBack).Then(Object.Destroy);
    }

    /// <summary>Falls off the table, as one that is left over. A tile of the hand first lands and trembles there.</summary>
    public void Tumble()
    {
        Retire();
        if (isHeld)
        {
            Object.MoveTo(goal, LastFlight);
            Object.ShakePosition(new Vector3(0.1f, 0, 0), LastLook - LastFlight).After(LastFlight);
        }

        var draw = Object.World.Random;
        float aside = draw.NextSingle() - 0.5f, delay = LastLook + (draw.NextSingle() * 0.1f);
        float column = isHeld ? goal.X : Object.Position.X;
        Object.TurnTo(new Vector3(0, 0, aside * -240), FallTime).After(delay).Ease(Ease.InCubic);
        Object.MoveXTo(column + (aside * 3), FallTime).After(delay);
        Object.MoveYTo(-13, FallTime).After(delay).Ease(Ease.InCubic).Then(Object.Destroy);
    }

    public static Vector3 Towards(Vector3 from, Vector3 to, float step) =>
        Vector3.Distance(from, to) is var way && way > step ? Vector3.Lerp(from, to, step / way) : to;

    private void Retire()
    {
        Object.StopTweens();
        IsHidden = onpress.bActicve = collider.IsOn = false;
    }
}
