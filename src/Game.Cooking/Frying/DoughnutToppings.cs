using System.Numerics;
using Engine;

namespace CookingScene;

/// <summary>
/// Puts toppings on the doughnut, in the close-up. Shakers dust the part of the ring towards the pointer, the more the faster it moves;
/// the other tools leave a line or single pieces where it goes.
/// </summary>
internal sealed class DoughnutToppings(cooking_Fried kitchen)
{
    private const float RingInside = 0.25f, RingOutside = 0.65f;

    /// <summary>So few particles are a slip of the hand, and make no topping. Of what is dabbed on, a single piece is.</summary>
    private const int Slip = 5, DabbedSlip = 1;

    /// <summary>A jump of the pointer counts as no more than this.</summary>
    private const float LongestStep = 0.1f;
    private const float FirstStep = 0.01f;

    private static readonly Dictionary<int, Kind> kinds = new()
    {
        [2] = new("糖粉", Way.Shaken), [7] = new("椰蓉", Way.Shaken),
        [3] = new("白巧克力", Way.Drawn), [4] = new("黑巧克力", Way.Drawn), [5] = new("蜂蜜", Way.Drawn),
        [6] = new("彩糖", Way.Dabbed), [8] = new("坚果", Way.Dabbed), [9] = new("MM豆", Way.Dabbed),
    };

    private readonly ToppingLayers layers = new();
    private readonly RecentWay recent = new();
    private Vector2 pointer;
    private Topping topping = null!;
    private Kind kind;
    private int wanted;
    private bool isFalling;
    private float aim;

    private enum Way { Shaken, Drawn, Dabbed }

    private Vector2 Centre => kitchen.doughnut.Position.AsVector2();

    private float RingDistance => Topping.DistanceOnDome(topping.Nozzle.AsVector2(), Centre);

    public void Press()
    {
        pointer = kitchen.TouchPoint;
        recent.Begin(FirstStep);
    }

    public void Take(SceneObject tool)
    {
        kitchen.Take(tool, "Zodizi_PickUp");
        kitchen.CloseUp.Zoom_Scene(true);
        InitLz(kitchen.Hand.ToolID);
    }

    public void Stroke()
    {
        recent.Add(Math.Min(Vector2.Distance(pointer, kitchen.TouchPoint), LongestStep));
        pointer = kitchen.TouchPoint;
        if (kitchen.CloseUp.zooming || kitchen.Hand.IsJustTaken)
            return;

        if (!isFalling)
            Begin();

        if (kind.Way == Way.Shaken)
            Shake();
        else
            Spread();

        if (topping.Count > (kind.Way == Way.Shaken ? 0 : Slip))
            kitchen.CookingStep = cooking_Fried.Topped;
    }

    public void Release()
    {
        kitchen.StopLoop();
        isFalling = false;
        topping.Stop();
        kitchen.Hand.Tool!.recovery();

        if (topping.Count <= (kind.Way == Way.Dabbed ? DabbedSlip : Slip) || 2 * topping.Count <= wanted)
            return;

        kitchen.Steps.EditStep(kind.Step);
        Measure();
        if (FriedJudge.IsTooLittle(kitchen.volume[kitchen.Hand.ToolID], wanted))
            kitchen.Say(StepWords.More);
    }

    public void Measure() => layers.Measure(kitchen.volume);

    private void InitLz(int id)
    {
        kind = kinds[id];
        isFalling = false;
        wanted = kitchen.Steps.GetParticles(id);
        topping = layers.Add(id, $"Cooking/Frying/Toppings/lz{id}", kitchen.doughnut.Need("甜甜圈-面团/粒子1"));
    }

    private void Begin()
    {
        isFalling = true;
        kitchen.StartLoop(kind.Way switch { Way.Shaken => "Sugar", Way.Drawn => "Squeeze", _ => "Spreading" });
        topping.JumpTo(new Vector3(kitchen.TouchPoint, 0));
        if (kind.Way != Way.Shaken && RingDistance is > RingInside and < RingOutside)
            topping.Run(topping.LzPlayOne());
    }

    /// <summary>
    /// Dusts the ring where it lies towards the pointer. The doughnut is seen at a slant, so the ring is lower than wide, and the dust
    /// spreads farther at its near side.
    /// </summary>
    private void Shake()
    {
        float before = aim;
        aim = DessertKitchen.angle_360(kitchen.TouchPoint, Centre);

        // A pointer that crosses the hole would fling sugar over it.
        bool isSteady = MathF.Abs(aim - before) is < 60 or > 300;
        topping.RateOverTime = isSteady ? Math.Min(400, (int)(recent.Length * 200)) : 0;
        var (sin, cos) = MathF.SinCos(aim * Angle.ToRadians);
        var onRing = Centre + new Vector2(0.45f * cos, (0.45f * sin + 0.1f) / 1.3f);
        topping.JumpTo(new Vector3(onRing, 0));
        topping.Radius = ((Centre.Y - onRing.Y + 0.3f) * 0.5f + 1) * 0.15f;
        topping.FallFrom = Vector2.Clamp(kitchen.TouchPoint - onRing, new Vector2(-0.2f), new Vector2(0.2f)) + new Vector2(0, 0.1f);
    }

    private void Spread()
    {
        topping.Trail(kitchen.TouchPoint);
        bool isDrawn = kind.Way == Way.Drawn;
        bool isOnRing = kitchen.HitAt(topping.Nozzle.AsVector2())?.Name == "拉花范围";
        if (isOnRing)
            topping.RateOverDistance = isDrawn ? 100 : 5;
        else
            topping.RateOverDistance = 0;

        // A slow hand lays a thick line.
        if (isDrawn)
            topping.StartSize = Math.Max(1.5f - recent.Length, 0.6f) * 0.08f;

        // What lies near the hole or the outer edge is darker: the ring falls away there.
        float fromEdge = Math.Min((RingDistance - RingInside) / 0.1f, (RingOutside - RingDistance) / 0.2f);
        topping.Light = float.Lerp(isDrawn ? 0.4f : 0.8f, 1, Math.Clamp(fromEdge, 0, 1));
    }

    private readonly record struct Kind(string Step, Way Way);
}
