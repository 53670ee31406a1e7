/*
 * Keeps a camera between two fixed borders before a row of shops. A ToShop message tweens it to
 * the x listed for that shop, and a stop reported through Snapped is passed on to
 * SwitchShopMediator.
 */
using Engine;
using Gloabal;
using KVX;

namespace Davo3VScene;

/// <summary>The camera before the row of shops: it always stops in front of one.</summary>
public sealed class DragSwitchCameraScript : BaseDragCamera
{
    private const float Time = 0.4f;

    private static readonly Dictionary<ShopType, float> places = new()
    {
        [ShopType.Zodizi] = -77.7f,
        [ShopType.Cold] = -53.7f,
        [ShopType.MilkTea] = -28.82f,
        [ShopType.Pizza] = -4.3f,
    };

    public DragSwitchCameraScript() => useSlide = false;

    public enum MsgKey { ToShop }

    protected override void OnMessage(MsgEvent message)
    {
        // A shop without an entry in places leaves the camera alone.
        if (message.what == (int)MsgKey.ToShop && message.obj is ShopType shop && places.TryGetValue(shop, out float x))
        {
            Object.StopTweens();
            Object.MoveXTo(x, Time).Ease(Ease.OutSine);
        }
    }

    protected override void CheckTouchDragState_Begin() { }

    /// <summary>
    /// Lies 4.1 left of the first shop's stop at -77.7.
    /// </summary>
    protected override float GetBorderLeft() => -81.8f;

    protected override float GetBorderRight() => -0.7f;

    protected override void Snapped(int stop) =>
        KVX.MessageCenter.SendMessage<SwitchShopMediator>(SwitchShopMediator.MsgKey.SwitchTag, stop);
}
