using System.Collections;
using System.Numerics;
using Engine;
using QVFW;

namespace CookingScene;

/// <summary>The chest in which the filled mould is frozen.</summary>
public sealed class Freezer : Component
{
    private const int OverTheMould = 100;

    /// <summary>Where the mould hangs before it goes in, and the popsicle when it has come out.</summary>
    public static Vector2 Above => new(-2, 3);

    /// <summary>Opens, takes the dish that is on its way to <see cref="Above"/>, and lifts it out again. The lid stays open.</summary>
    /// <param name="frozen">Called while the dish is out of sight.</param>
    public IEnumerator Freeze(SceneObject dish, Action frozen)
    {
        var front = Object.Need<Sprite>("门2");
        SetLid(open: true);
        dish.Need("影子/模具影子").FadeTo(0, 0.3f).Ease(Ease.Linear);
        yield return Wait.Seconds(0.3f);
        front.Order = OverTheMould;
        dish.GlideInWorld(Above with { Y = 0 }, 0.6f);
        yield return Wait.Seconds(0.6f);
        dish.ActiveSelf = false;
        front.Order = 0;
        SetLid(open: false);
        Object.Need<Timeline>("进度条").Replay();
        AudioComponent.PlayClipAtPoint("Freezer_Run");
        yield return Wait.Seconds(2);
        frozen();
        SetLid(open: true);
        dish.ActiveSelf = true;
        front.Order = OverTheMould;
        dish.GlideInWorld(Above, 0.5f).Ease(Ease.OutBack);
        yield return Wait.Seconds(0.5f);
        front.Order = 0;
    }

    public void SetLid(bool open)
    {
        Get<Timeline>()!.Play(open ? "open" : "close");
        AudioComponent.PlayClipAtPoint(open ? "Oven_Open" : "Oven_Close");
    }
}
