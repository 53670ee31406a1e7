using Engine;
using KVX;

/// <summary>
/// Finds out whether the screen has curved edges. Its object stands at the edge; if it is never visible there, the screen is curved.
/// </summary>
public sealed class CurveDetecter : Component
{
    protected override void Created() => Definition.Global.g_isCurveScreen = true;

    protected override void LateTick()
    {
        if (World.DrawOrder.CenterOnScreen(Object) == null)
            return;

        Definition.Global.g_isCurveScreen = false;
        IsOn = false;
    }
}

/// <summary>Empty: the start scene needs no controller.</summary>
[PublicAPI]
public sealed class StartSceneController : Component;

/// <summary>An object that stays when scenes change.</summary>
[PublicAPI]
public sealed class SingletonManager : GSingletonMono<SingletonManager>;
