using Dialog3D;
using Engine;
using Gloabal;
using KVX;
using KVX.Rule;
using QVFW;
using SkiaSharp;
using Zodizi;

namespace Davo3VScene;

/// <summary>A dish's page, on which the player develops it and raises its stars.</summary>
public sealed class FoodDetailUIFormMediator : BaseDialogMediator<FoodDetailUIForm>
{
    private const int BestRarity = 5;

    private static readonly SKColor mainColor = new(230, 105, 76);
    private static readonly SKColor normalColor = new(152, 104, 103);

    private readonly MaterialsScrollAdapter mMaterialsScrollAdapter = new();
    private FoodDetailViewData G_Data = new();
    private Action? mRefreshReddot;
    private bool hasNewStar;

    public enum MsgKey { Guide_ClickDevelop }

    public override Dictionary<string, Type> ListCommand() => new()
    {
        [Define.Notify.FoodDetail_InitData] = typeof(FoodInitDataCommand),
        [Define.Notify.FoodDetail_Upstar] = typeof(FoodUpstarCommand),
        [Define.Notify.FoodDetail_Develop] = typeof(FoodDevelopCommand),
    };

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.FoodDetail_InitData] = told => InitData((FoodDetailViewData)told.Body!),
        [Define.Notify.FoodDetail_Develop] = _ => ShowMaterials(),
        ["Notify_FoodAddExp"] = told => Refresh((string)told.Body!),
        [ProConst.Notify.Notify_UpdateMoney] = _ => view.moneyPanel.Refresh(),
        [DishRows.StarRaised] = told => ShowNewStar((FoodOwnedInfo)told.Body!),
        [Dialog3D.Define.Notify.BuyFood_BuyResult] = told => BuyResult(told.Body is true, (MoneyType)Cell.Number(told.Type)),
    };

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        mRefreshReddot = ((FoodDetailInputData)data).RefreshReddot;
        view.AddGridAdapter(view.ScrollView_TopToBottom, mMaterialsScrollAdapter);
        view.AddClickEvent(view.IntroduceButton, () => Open(Define.UI.FoodInTroduceDialog, G_Data), SoundAudio3DEnum.Dialog_Open);
        view.AddClickEvent(view.UpgradeButton, OpenUpgrade, SoundAudio3DEnum.Dialog_Open);
        view.AddClickEvent(view.developButton, Develop, SoundAudio3DEnum.Dialog_Open);
        view.AddClickEvent(view.closeButton, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.AddClickEvent(view.btn_back, ShowUpgrade);
        view.AddClickEvent(view.btn_buy, () => SendDisposableCommand<BuyGoodsCommand>(G_Data.buyGoodsOutput));
        SendCommand(Define.Notify.FoodDetail_InitData, data);
    }

    public override void OnMessage(int what, object? obj)
    {
        if (what == (int)MsgKey.Guide_ClickDevelop)
            OpenUpgrade();
    }

    public override void OnBroadcast(int what, object? obj)
    {
        if (DialogBroadcast.MayBringGoods(what) && G_Data.buyGoodsOutput is { IsOutdated: true })
            Refresh(G_Data.id);
    }

    public override void Dismiss()
    {
        if (hasNewStar)
            mRefreshReddot?.Invoke();

        RedDot.CalculateChildReddot(RedDot.DesktopPlace.FoodDesign);
        Broadcast.Send(RedDot.Refresh, RedDot.DesktopPlace.FoodDesign);
        base.Dismiss();
    }

    private void Open(string dialog, object body) => SendInstanceCommand<ShowDialogCommand>(dialog, body);

    private void OpenUpgrade() => Open(Define.UI.FoodUpgradeDialog, G_Data.id);

    /// <summary>Shows the recipe. If that has led here, this page gives way to it.</summary>
    private void Develop()
    {
        if (UIManager.GetInstance().HasUI(Dialog3D.Define.UIName.MenuDevelop))
            Dismiss();

        DishRows.ShowRecipe(G_Data.id);
    }

    private void Refresh(string id) => SendCommand(Define.Notify.FoodDetail_InitData, new FoodDetailInputData { foodId = id });

    private void InitData(FoodDetailViewData dish)
    {
        G_Data = dish;
        var top = view.topPanel;
        top.Need<Text>("titleBg/foodName").Text = dish.name;
        top.Need<Text>("titleBg/Text").Text = ProConst.DIC_CAT_RARITY_NAME.GetValueOrDefault(dish.rarityLevel, "");
        top.Need<Image>("titleBg/level").ShowQuality(dish.rarityLevel);
        top.Need<Image>("foodPanel/Image").Picture = dish.img;
        view.Price.Text = MoneyCostOutput.ToText(dish.price);
        DesignCard.ShowStars(top.Need("starPanel"), dish.star);
        top.Need<Text>("progress/level/Text").Text = dish.levelName;
        top.Need<Text>("progress/Text").Text = dish.isOwned ? DishWidgets.ProgressText(dish.likable, dish.likableMax) : "";
        float fill = dish.isOwned ? DishWidgets.FillOf(dish.likable, dish.likableMax) : 0;
        DishWidgets.Slide(top.Need("progress/progressBg/Viewport/bar"), fill);

        foreach (var (i, tag) in dish.tagList.Take(DishWidgets.TagRows).Index())
            ShowTag(view.TagRow(i), tag);

        mMaterialsScrollAdapter.dataList = dish.materialsList;
        mMaterialsScrollAdapter.NotifyDataChanged();
        ShowUpgrade();

        if (dish.isOwned && Davo3V4GuideCommand.GetGuideWithTask(GuideType.Buy_F))
            SendInstanceCommand<Davo3V4GuideCommand>(Davo3V4GuideCommand.CheckGuide, GuideType.Buy);
    }

    private void ShowTag(SceneObject row, FoodTagViewData tag)
    {
        var label = row.Need<Text>("lbl");
        label.Text = tag.tagName;
        label.Tint = tag.isMain == 1 ? mainColor : normalColor;
        row.Need<Text>("progressBg/Text").Text = $"{tag.currentValueStr}";
        DishWidgets.MarkMain(row, tag.isMain == 1, G_Data.rarityLevel == BestRarity);
    }

    private void ShowUpgrade()
    {
        view.buttonPanel.ActiveSelf = true;
        view.MaterialsPanel.ActiveSelf = false;

        bool canUpgradeDishes = ShopUnlock.IsEntrancenOpened(UnlockEntranceType.LevelUpButton_Food);
        view.UpgradePanel.ActiveSelf =
            G_Data.status == FoodDetailViewData.Developed && canUpgradeDishes && GrowthLabel.MayGrow(G_Data.level);

        view.gain.Text = view.UpgradePanel.ActiveSelf
            ? $"升到{G_Data.level + 1}级，每份多收{Calculate.TextOfGiven(G_Data.gain)}"
            : "";
        view.BuyPanel.ActiveSelf = view.moneyPanel.Object.ActiveSelf = G_Data.buyGoodsOutput is { isBuy: true };

        bool canDevelop = G_Data.status == FoodDetailViewData.NotDeveloped && !view.BuyPanel.ActiveSelf;
        view.developButton.Object.ActiveSelf = canDevelop;
        bool hasButton = view.UpgradePanel.ActiveSelf || view.BuyPanel.ActiveSelf || canDevelop;
        view.hint.Text = hasButton ? "" : WhyNoButton(canUpgradeDishes);
        if (G_Data.buyGoodsOutput is not { isBuy: true } offer)
            return;

        view.btn_buy.Object.Need<Image>("Price/icon").Picture = offer.moneySprite;
        view.btn_buy.Object.Need<Text>("Price/price").Text = offer.input.money.priceText;
        view.moneyPanel.Show(offer.input.money.type);
    }

    /// <summary>Says why the player can neither get the dish nor improve it.</summary>
    private string WhyNoButton(bool canUpgradeDishes)
    {
        if (G_Data.status == FoodDetailViewData.NotOwned)
            return GainWay.OfRecipe(G_Data.id);

        if (ShopUnlock.IsTop(G_Data.level))
            return "这份餐品已经完美啦";

        return canUpgradeDishes
            ? $"店铺升到{G_Data.level + 1}级，才能接着升级"
            : $"店铺{ShopUnlock.GetEntranceLevel(UnlockEntranceType.LevelUpButton_Food)}级起可以升级餐品";
    }

    private void ShowMaterials()
    {
        view.buttonPanel.ActiveSelf = view.UpgradePanel.ActiveSelf = false;
        view.hint.Text = "";
        view.MaterialsPanel.ActiveSelf = true;
    }

    private void ShowNewStar(FoodOwnedInfo dish)
    {
        hasNewStar = true;
        var before = G_Data;
        Refresh(dish.id);
        FoodStarShow.Play(view, before, G_Data);
        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Upstar_Food);
    }

    private void BuyResult(bool isPaid, MoneyType money)
    {
        if (!isPaid)
        {
            MoneyNotEnoughCommand.ShowWaysToPay(money, G_Data.buyGoodsOutput?.input.money.num ?? 0);
            return;
        }

        base.Dismiss();
        G_Data.buyGoodsOutput?.input.OnSuccess?.Invoke();
    }
}

/// <summary>The materials of a dish's next star.</summary>
public sealed class MaterialsScrollAdapter : Adapter<MaterialsViewData>
{
    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var material = dataList![position];
        itemView.Need<Image>("img").Picture = material.imgSprite;
        itemView.Need<Text>("count").Text = $"{material.ownedCount}/{material.needCount}";
        SelfFunction.AddClickListener(itemView.Find("touchArea")?.Get<Button>(), () => Base.ShowDetailDialog(
            new BuyGoodsInput { goodsType = GoodsBigType.FoodMaterial, id = material.id, from = BuyGoodsFrom.Material }));
        return itemView;
    }
}
