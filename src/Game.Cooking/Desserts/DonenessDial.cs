using System.Numerics;
using Engine;

namespace CookingScene;

/// <summary>
/// The needle on a fryer or an oven. It stands upright in the middle of the time that the judge likes best. What it shows is said, too,
/// as a new cook looks at the dish.
/// </summary>
public sealed class DonenessDial : Component
{
    private const float DegreesASecond = 40;

    /// <summary>Seconds before the best moment at which the word has to come, so that it can still be followed.</summary>
    private const float Notice = 0.3f;

    /// <summary>Seconds after the best moment at which the judges call a dish burnt.</summary>
    private const float Burnt = 1.5f;

    /// <summary>The clock when it was last looked at, counted from the best moment.</summary>
    private float last = float.MaxValue;

    public Timeline Clock { get; set; } = null!;

    public float Best { get; set; }

    private DessertKitchen Kitchen => field ??= World.FindAny<DessertKitchen>()!;

    protected override void LateTick()
    {
        // Nothing burns while the cook is at another window.
        Clock.Speed = World.Input.IsAttended ? 1 : 0;

        float now = Clock.Time - Best;
        Object.LocalAngles = new Vector3(0, 0, Math.Clamp(-now * DegreesASecond, -110, 120));
        if (Passes(-Notice) && Kitchen.Help.HelpTime > 0)
            Kitchen.Say("火候正好，快拿出来！");
        if (Passes(Burnt))
        {
            Kitchen.Say("糊啦！点左上角的绿箭头，重做一份吧");
            Kitchen.Help.ShowReload();
        }

        last = now;

        bool Passes(float moment) => last < moment && now >= moment;
    }
}
