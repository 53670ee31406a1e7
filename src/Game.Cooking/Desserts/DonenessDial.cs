using System.Numerics;
using Engine;

namespace CookingScene;

/// <summary>The needle on a fryer or an oven. It stands upright in the middle of the time that the judge likes best.</summary>
public sealed class DonenessDial : Component
{
    private const float DegreesASecond = 40;

    public Timeline Clock { get; set; } = null!;

    public float Best { get; set; }

    protected override void LateTick() =>
        Object.LocalAngles = new Vector3(0, 0, Math.Clamp((Best - Clock.Time) * DegreesASecond, -110, 120));
}
