using Davo3VScene;
using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;
using Zodizi;

namespace Dialog3D;

/// <summary>Shows what a new level of the shop has brought. The guides of that level begin when it closes.</summary>
public sealed class ShopUnlockUI : BaseDialog<ShopUnlockUIMediator>
{
    public upgrade upgradeUI { get; set; } = null!;

    public Button closeBtn { get; set; } = null!;
}

/// <summary>Shows what a new level of the shop has opened.</summary>
public sealed class ShopUnlockUIMediator : BaseDialogMediator<ShopUnlockUI>
{
    private const int LastLevelWithGuide = 28;
    private const float SeenAfter = 1;

    public override void OnRegister(object data)
    {
        enableOpenPageRequest = false;
        base.OnRegister(data);
        view.AddClickEvent(view.closeBtn, Dismiss, SoundAudio3DEnum.Dialog_Close);
        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Upgrade_Shop);
        var unlocks = (List<ShopUnlockProperty>)data;
        var brought = unlocks.FindAll(unlock => unlock.show);
        var shown = brought.ConvertAll(UnlockViewData.Of);
        view.upgradeUI.Object.Need<Text>("sheet/content/heading/words").Text = $"的小馆，声望涨了{GainOf(ShopUnlock.Level, unlocks)}";
        view.upgradeUI.Show(ShopUnlock.Level, 1, shown.ConvertAll(unlock => unlock.img), shown.ConvertAll(unlock => unlock.nameInLines));
        var newcomer = Arrival.Of(brought);
        Settling.For(view.closeBtn.Object, newcomer == null ? SeenAfter : Arrival.SeenAfter);
        if (newcomer != null)
            Arrival.Celebrate(newcomer, view.upgradeUI);
    }

    public override void Dismiss()
    {
        base.Dismiss();
        int level = ShopUnlock.Level;

        // The guide to the second shop isn't started here, because the next notice asks the player whether they want it.
        if (level <= LastLevelWithGuide && level != GuideConfig.LevelOf(GuideType.ChangeShop))
            SendInstanceCommand<Davo3V4GuideCommand>(Davo3V4GuideCommand.CheckGuide);

        var shop = ShopUnlock.GetShopTypeByLevel(level);
        if (shop != ShopUnlock.GetShopTypeByLevel(level - 1))
            SendInstanceCommand<ShowDialogCommand>(Define.UIName.UnlockShopUI, (int)shop);

        RMB.CheckGiftTip(GiftTipPlace.HaveCoin_UpgradeShop);
    }

    /// <summary>By how much a level raises the shop's score, as do the staff and toys that come with it.</summary>
    private long GainOf(int level, List<ShopUnlockProperty> unlocks)
    {
        return ScoreOf(level) - ScoreOf(level - 1) + unlocks.Sum(ScoreWith);

        int ScoreOf(int reached) => Facade.InstanceProxy<ShopLevelSourceDataProxy>().datas.Find(row => row.id == reached)?.score ?? 0;
    }

    private static long ScoreWith(ShopUnlockProperty unlock) => unlock.bigType switch
    {
        GoodsBigType.Waiter => Calculate.GetWaiterScore(ProxyCollection.waiterSourceProxy.GetData(unlock.id)?.score ?? 0),
        GoodsBigType.CatToy => (ProxyCollection.catToySourceProxy.GetData(unlock.id)?.score ?? 0) * unlock.count,
        _ => 0,
    };
}
