using Engine;

namespace QVFW;

/// <summary>
/// Lets a tap on the veil close the front popup, if its close button has the tag <see cref="Tag"/>: nothing is chosen or lost by leaving
/// such a popup. It does what the button does.
/// </summary>
public sealed class TapBeside : Component, IPointerHandler
{
    public const string Tag = "beside";

    /// <summary>
    /// Within these seconds a second tap belongs to the first. The pointer can't tell, as the same veil lies behind the next popup.
    /// </summary>
    private const double DoubleTap = 0.5;

    private readonly List<PointerHit> hits = [];
    private double lastTap = double.NegativeInfinity;
    private BaseUIForm? front;
    private SceneObject? wayOut;

    PointerKinds IPointerHandler.Wants => FindWayOut() is { Active: true } ? PointerKinds.Click : PointerKinds.None;

    void IPointerHandler.Handle(PointerEvent happening)
    {
        if (World.Time.Watched - lastTap < DoubleTap || FindWayOut() is not { } button || !IsReachable(button))
            return;

        lastTap = World.Time.Watched;
        World.Pointer.Send(button, happening);
    }

    private SceneObject? FindWayOut()
    {
        var popup = UIManager.GetInstance().FrontPopup;
        if (popup != front)
        {
            front = popup;
            wayOut = popup?.Object.GetAllBelow<Button>().Find(button => button.Object.Tag == Tag)?.Object;
        }

        return wayOut.Alive();
    }

    /// <summary>While the popup still grows, or lies below a guide, the button itself takes no taps, either.</summary>
    private bool IsReachable(SceneObject button)
    {
        if (World.DrawOrder.CenterOnScreen(button) is not { } centre)
            return false;

        World.Pointer.HitsAt(centre, hits);
        return hits is [var top, ..] && (top.Object == button || top.Object.IsBelow(button));
    }
}
