using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;
using Zodizi;

namespace Davo3VScene;

/// <summary>Raises the level of a dish with materials that the player chooses.</summary>
public sealed class FoodUpgradeUIFormMediator : BaseDialogMediator<FoodUpgradeUIForm>
{
    private const int OffersFromLevel = 10;

    private readonly FoodMaterialsScrollAdapter materials = new();
    private FoodUpgradeViewData viewData = new();
    private FoodMaterialsToggleAdapter tabs = null!;
    private FoodGrowthView growth = null!;
    private MaterialSlots slots = null!;

    public override Dictionary<string, Type> ListCommand() => new()
    {
        [Define.Notify.FoodUpgrade_InitData] = typeof(FoodUpgradeInitCommand),
        [Define.Notify.FoodUpgrade_ClickTab] = typeof(ClickMaterialsTabCommand),
        [Define.Notify.FoodUpgrade_ClickMaterials] = typeof(MaterialsClickCommand),
        [Define.Notify.FoodUpgrade_RemoveMaterials] = typeof(MaterialsRemoveCommand),
        [Define.Notify.FoodUpgrade_AutoAdd] = typeof(MaterialsAutoAddCommand),
        [Define.Notify.FoodUpgrade_Make] = typeof(MaterialsCostCommand),
    };

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.FoodUpgrade_InitData] = told => ShowDish((FoodUpgradeViewData)told.Body!),
        [Define.Notify.FoodUpgrade_ClickTab] = _ => ShowSelection(),
        [Define.Notify.FoodUpgrade_ClickMaterials] = _ => ShowSelection(),
        [Define.Notify.FoodUpgrade_RemoveMaterials] = _ => ShowSelection(),
        [Define.Notify.FoodUpgrade_AutoAdd] = _ => ShowSelection(),
        ["Notify_RefreshMaterials"] = _ => Load(viewData.id),
        ["Notify_FoodAddExp"] = told =>
        {
            slots.FlyOff();
            Load((string)told.Body!);
            AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Upgrade_Food);
        },
    };

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        growth = new FoodGrowthView(view.topPanel);
        tabs = new FoodMaterialsToggleAdapter(view.tabPanel);
        tabs.BeginAtStart(view.ScrollView_TopToBottom);
        slots = new MaterialSlots(view.topPanel.Need("selectPanel"), slot => SendCommand(Define.Notify.FoodUpgrade_RemoveMaterials, slot));
        view.AddGridAdapter(view.ScrollView_TopToBottom, materials).KeepsPlace = true;
        view.AddClickEvent(view.BackButton, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.AddClickEvent(view.makeButton, () => SendCommand(Define.Notify.FoodUpgrade_Make), SoundAudio3DEnum.No_Sound);
        view.AddClickEvent(view.autoButton, () => SendCommand(Define.Notify.FoodUpgrade_AutoAdd));
        view.AddClickEvent(view.btn_Cook, Restock);
        view.AddClickEvent(view.btn_Gift, OfferMaterials);
        view.AddClickEvent(view.LeftButton, () => Load(viewData.leftFoodId), SoundAudio3DEnum.Dialog_Open);
        view.AddClickEvent(view.RightButton, () => Load(viewData.rightFoodId), SoundAudio3DEnum.Dialog_Open);
        Load((string)data);
    }

    public override void OnRemove()
    {
        viewData.usesRare = null;
        base.OnRemove();
    }

    private void Load(string id) => SendCommand(Define.Notify.FoodUpgrade_InitData, id);

    private void OfferMaterials()
    {
        if (RMB.CheckGiftTip(GiftTipPlace.NoUpgradeMaterials))
            return;

        string way = ShopUnlock.IsEntrancenOpened(UnlockEntranceType.Purchase) ? "先派货车去进点货吧" : "任务和杂货铺里也有食材";
        ToastAnimTool2.ShowTip(view.Object, $"材料礼包今天收摊了，{way}", useDarkBg: true);
    }

    /// <summary>The lorries stand in the hub. Shops show their dishes in other scenes, too.</summary>
    private void Restock()
    {
        if (Facade.RetrieveMediator<MainViewMediator>() is { } hub)
            hub.OnClick_Purchase();
        else
            LinkScrollAdapter.Go(new LinkViewInfo { redirectInfo = new RedirectInfo(RedirectionType.Purchase) });
    }

    private void ShowDish(FoodUpgradeViewData dish)
    {
        viewData = dish;
        growth.Show(dish);
        tabs.ShowFirst();
        view.LeftButton.Object.ActiveSelf = dish.leftFoodId.Length > 0;
        view.RightButton.Object.ActiveSelf = dish.rightFoodId.Length > 0;
        ShowSelection();
    }

    private void ShowSelection()
    {
        growth.ShowPreview(viewData);
        slots.Show(viewData.selectMaterialsList);
        view.makeButton.Interactive = viewData.selectMaterialsList.Count > 0;
        view.makeButton.Object.GetBelow<Text>()!.Text = GrowthLabel.Of(viewData.level, "改良");
        view.autoButton.LooksOff = !GrowthLabel.MayGrow(viewData.level);
        materials.dataList = viewData.showMaterialsList;
        materials.NotifyDataChanged();

        bool hasNone = viewData.materialsList.Count == 0;
        view.emptyTab.ActiveSelf = !hasNone && viewData.showMaterialsList.Count == 0;
        view.Panel.ActiveSelf = hasNone && ShopUnlock.Level >= OffersFromLevel;
        view.warningText.ActiveSelf = hasNone && ShopUnlock.Level < OffersFromLevel;
    }
}
