using Engine;
using Gloabal;
using QVFW;
using SkiaSharp;
using static PurchaseScene.ProConst.MessageName;
using static PurchaseScene.ProConst.MessageType;

namespace PurchaseScene;

/// <summary>A route that is still closed, either until the shop has a certain level or until the player pays for it.</summary>
public sealed class LockItem : GridListViewChildItem
{
    public SceneObject LevelLock { get; set; } = null!;

    public Text LevelLockText { get; set; } = null!;

    public SceneObject StarLock { get; set; } = null!;

    public Text StarLockText { get; set; } = null!;

    public SceneObject StarWarning { get; set; } = null!;

    /// <summary>Whether the player could open the route now.</summary>
    public static bool IsWithinReach(PurchaseInfo route) => route.unLockState == UnLockState.Lock
        && KVX.Rule.ShopUnlock.Level >= route.unLockLevel
        && ProxyCollection.bagProxy.GetMoney(MoneyType.Gold) >= route.unLockPrice;

    /// <summary>Lets the dot stand out, or fade behind that of another route.</summary>
    public void Lead(bool isFirst)
    {
        StarWarning.Need("first").ActiveSelf = isFirst;
        StarWarning.Get<Visual>()!.Tint = SKColors.White.WithAlpha(isFirst ? byte.MaxValue : Davo3VScene.InheritViewMediator.RestingDot);
    }

    public void SetItemData(PurchaseInfo route, int index)
    {
        mItemDataIndex = index;
        StarLock.ActiveSelf = KVX.Rule.ShopUnlock.Level >= route.unLockLevel;
        LevelLock.ActiveSelf = !StarLock.ActiveSelf;
        LevelLockText.Text = route.unLockLevel + "级解锁";
        StarLockText.Text = $"{route.unLockPrice}";
        StarWarning.ActiveSelf = ProxyCollection.bagProxy.GetMoney(MoneyType.Gold) >= route.unLockPrice;
    }

    protected override void InitForm() => this.FindWidgets();

    protected override void RegisterComponent() => RegisterGameObjectEvent(StarLock, PointerKinds.Click,
        _ => SendMessage(MESSAGE_ItemButtonClick, MESSAGE_LockItem, mItemDataIndex), SoundAudio3DEnum.System_ClickSound);
}
