using Engine;
using Gloabal;
using KVX;
using KVX.Rule;
using QVFW;
using SkiaSharp;

namespace Davo3VScene;

/// <summary>The tabs of the goods shop, one for each row of its table. A locked one says when it opens.</summary>
public sealed class ShopGoodsToggleAdapter : ToggleAdapter
{
    private static readonly string[] toggleName = ["Toggle1", "Toggle2", "Toggle3", "Toggle4"];
    private static readonly SKColor outlineOff = new(154, 100, 77, 76);
    private static readonly SKColor outlineOn = new(203, 112, 24);

    private readonly List<int> shopTypeList;

    public ShopGoodsToggleAdapter(ToggleGroup tabs) : base(tabs)
    {
        var shops = Facade.InstanceProxy<GoodsShopPropertyDataProxy>().datas;
        shopTypeList = [.. shops.Take(toggleName.Length).Select(shop => shop.shopType)];

        foreach (var tab in GetToggles(tabs))
        {
            var shop = shops.ElementAtOrDefault(Array.IndexOf(toggleName, tab.Name));
            tab.Object.ActiveSelf = shop != null;
            if (shop != null)
                Label(tab, shop);
        }
    }

    /// <summary>The type of the shop whose tab is open.</summary>
    public int mSelectedTag { get; private set; } = (int)SellPlaceType.DiamondShop;

    /// <summary>Shows a shop, also a locked one. For a type without a tab it shows the first shop.</summary>
    public void SwitchTagMenu(int shopType)
    {
        QVFW.Log.ShowDebugLog("SwitchTagMenu：" + shopType, DebugLevel.Info, GetType());
        GetToggle(firstToggleGroup, toggleName[Math.Max(0, shopTypeList.IndexOf(shopType))])!.Checked = true;
    }

    public override void OnToggleChanged(ToggleGroup group, Toggle toggle, bool isOn)
    {
        ChangeToggleTextOutlineColor(toggle, isOn, outlineOn, outlineOff);
        ChangeToggleTextColor(toggle, isOn, SKColors.White, 0xff6e4226);
        if (!isOn)
            return;

        AudioComponent.PlayClipAtPoint(SoundAudioEnum.System_ClickSound);
        mSelectedTag = shopTypeList[Array.IndexOf(toggleName, toggle.Name)];
        UpdateData();
    }

    public override void UpdateData() => SendCommand(Define.Notify.GoodsShop_ClickTab, mSelectedTag);

    private void Label(Toggle tab, GoodsShopPropertyData shop)
    {
        bool isLocked = !GoodsShop.IsOpen(shop.shopType);
        tab.Object.Need<Text>("label").Text = shop.tagName;
        tab.Interactive = !isLocked;
        var touchArea = tab.Object.Need<Button>("lock");
        touchArea.Object.ActiveSelf = isLocked;
        SelfFunction.AddClickListener(touchArea, () => ToastAnimTool2.ShowTip(
            firstToggleGroup.Object.Parent!.Parent!, shop.unlockLevel < 0 ? "该商城暂未开放" : $"店铺等级到达{shop.unlockLevel}级后方可解锁"));
    }
}
