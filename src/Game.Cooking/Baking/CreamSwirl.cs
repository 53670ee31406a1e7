using System.Collections;
using System.Numerics;
using Engine;
using SkiaSharp;

namespace CookingScene;

/// <summary>
/// Pipes cream on the cupcake, in the close-up. The nozzle circles after the pointer: the ring widens, and after one full turn it
/// climbs and narrows until it closes or the player lets go. The first colour that is used is the only one.
/// </summary>
internal sealed class CreamSwirl(cooking_baking kitchen)
{
    /// <summary>The ring on the bare cake that shows where the cream goes.</summary>
    public const string Guide = "奶油圈";

    /// <summary>Fruit that is let go so near to the tip sinks into it; above the tip there is only air.</summary>
    private const float TipReach = 0.3f;
    private const float TallestMiss = 0.7f;

    /// <summary>What a bag's number as a tool has more than its cream has in the recipes.</summary>
    private const int ToolOffset = 100;

    private const float Widest = 0.4f, Closed = 0.1f, Thickness = 0.5f;
    private const float Slant = 0.62f;

    /// <summary>How much each coil is raised by those below it, for a unit of lost radius.</summary>
    private const float Stacking = 1.1f;

    private readonly List<Topping> swirls = [];
    private int CreamId;
    private int ParticlesCount;
    private int flattened;
    private bool ParticleIsPlay;
    private bool isClimbing;
    private float radius, angle, height, AngleTotal;

    public bool HasBegun => CreamId != 0;

    /// <summary>The bare tip of the last swirl.</summary>
    public Vector2? Tip { get; private set; }

    /// <summary>The nozzle is being lifted off, and touches wait.</summary>
    public bool LzUping { get; private set; }

    public bool IsHeld => kitchen.Hand.Kind == ToolKind.CakeBag;

    public SKColor Colour { get; private set; }

    private Topping lz1 => swirls[^1];

    private int Amount => flattened + swirls.Sum(swirl => swirl.Count);

    private Vector2 Centre => kitchen.Dish.Position.AsVector2() + new Vector2(0, 0.2f);

    // The depth is real, so that the cream is as thick at the sides as in front.
    private Vector3 Nozzle => new Vector3(Centre, 0) + new Vector3(
        radius * MathF.Cos(angle * Angle.ToRadians),
        radius * MathF.Sin(angle * Angle.ToRadians) * Slant + height,
        radius * MathF.Sin(angle * Angle.ToRadians) * MathF.Sqrt(1 - Slant * Slant));

    public void Take(SceneObject bag)
    {
        int id = bag.Get<ToolScript>()!.toolid;
        if (CreamId != 0 && CreamId != id) return;
        kitchen.Take(bag, "Zodizi_PickUp");
        kitchen.CloseUp.Zoom_Scene(true, 0.2f);
        ParticlesCount = kitchen.Steps.GetParticles(id - ToolOffset);
        swirls.Add(kitchen.World.Templates.Make($"Cooking/Baking/Creams/cream{id - ToolOffset}", kitchen.Body).Get<Topping>()!);
    }

    public bool IsAtTip(Vector2 point) => Tip is { } tip && MathF.Abs(point.X - tip.X) < TipReach
        && point.Y > tip.Y - TipReach && point.Y < tip.Y + TallestMiss;

    public void CoverTip() => Tip = null;

    public void Begin()
    {
        kitchen.Dish.Need(Guide).ActiveSelf = false;
        kitchen.StartLoop("Cream");
        ParticleIsPlay = true;
        kitchen.CookingStep = cooking_baking.Creamed;
        CreamId = kitchen.Hand.ToolID;
        Colour = lz1.Colors[0];
        float distance = Vector2.Distance(Centre, kitchen.offset);
        radius = distance > 0.37f ? Widest : distance;
        angle = DessertKitchen.angle_360(kitchen.offset, Centre);
        height = 0;
        AngleTotal = 0;
        isClimbing = false;
        lz1.JumpTo(Nozzle);
        lz1.LzPlay(100, Thickness);
        lz1.Run(lz1.LzPlayOne());
    }

    public void Step()
    {
        if (!ParticleIsPlay) return;
        if (radius <= Closed)
        {
            End();
            return;
        }
        TickStep();
        float gap = MathF.IEEERemainder(DessertKitchen.angle_360(kitchen.offset, Centre) - angle, 360);
        angle += 0.2f * gap;
        Grow(MathF.Abs(gap));
        lz1.Nozzle = Nozzle;
    }

    public void End()
    {
        if (ParticleIsPlay) kitchen.Run(LzUp());
    }

    /// <summary>Swaps the swirls for a smooth cap; their cream still counts.</summary>
    public void Flatten()
    {
        var cap = kitchen.Body.Need<Sprite>("盖");
        cap.Object.ActiveSelf = true;
        cap.Source = $"Kitchen/Baking/cap{CreamId - ToolOffset}";
        kitchen.Body.PunchScale(new Vector3(0.12f, -0.12f, 0), 0.4f);
        flattened = Amount;
        swirls.ForEach(swirl => swirl.Object.Destroy());
        swirls.Clear();
        Tip = null;
    }

    public void Measure()
    {
        if (CreamId != 0) kitchen.volume[CreamId - ToolOffset] = Amount;
    }

    /// <summary>The cream counts together, in however many swirls.</summary>
    private void TickStep() => kitchen.RecordTopping("奶油", CreamId - ToolOffset, Amount, ParticlesCount);

    private void Grow(float gap)
    {
        if (!isClimbing && radius < Widest)
        {
            radius += 0.0004f * gap;
            return;
        }
        AngleTotal += 0.2f * gap;
        if (AngleTotal <= 360) return;
        isClimbing = true;
        radius -= 0.0001f * gap;
        height += (0.00005f + 0.0001f * Stacking) * gap;
    }

    /// <summary>Draws the cream out to a tip. A swirl that was closed ends in its middle.</summary>
    private IEnumerator LzUp()
    {
        const int ticks = 25;
        LzUping = true;
        ParticleIsPlay = false;
        for (int tick = 1; tick <= ticks; tick++)
        {
            yield return null;
            float left = 1 - Ease.InQuad.At((float)tick / ticks);
            height += 0.01f;
            radius *= radius <= Closed ? 0.9f : 0.996f;
            lz1.Nozzle = Nozzle;
            lz1.LzPlay(70 / Math.Max(left, 0.1f) + 70, Thickness * Math.Max(left, 0.06f));
        }
        yield return null;
        lz1.Stop();
        kitchen.StopLoop();
        Tip = lz1.Nozzle.AsVector2() - new Vector2(0, 0.08f);
        TickStep();
        LzUping = false;
    }
}
