using System.Numerics;
using Dialog3D;
using Engine;
using Gloabal;
using KVX;
using KVX.Rule;
using QVFW;
using Zodizi;
using Rule = Gloabal.Rule;

namespace Davo3VScene;

/// <summary>The page of a member of staff: bonuses, dishes and training.</summary>
public sealed class WaiterDetailUIFormMediator : BaseDialogMediator<WaiterDetailUIForm>
{
    /// <summary>The height of a bonus' row. The panel shows two of them, or three lower ones.</summary>
    private const float TagRow = 96, LowTagRow = 66;

    private readonly WaiterTagsScrollAdapter tags = new();
    private readonly WaiterFoodScrollAdapter dishes = new();
    private readonly UpgradeMaterialsScrollAdapter materials = new();
    private WaiterViewData viewData = new();
    private PersonFigure? figure;
    private Action? RefreshReddot;
    private bool hasTrained;

    public enum MsgKey { Guide_ShowMaterials = 0 }

    private GridView TagGrid => view.tagsGridView.Get<GridView>()!;

    public override Dictionary<string, Type> ListCommand() => new()
    {
        [Define.Notify.WaiterDetail_InitData] = typeof(WaiterInitCommand),
        [Define.Notify.WaiterDetail_Upgrade] = typeof(WaiterUpgradeCommand),
    };

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.WaiterDetail_InitData] = told => InitData((WaiterViewData)told.Body!),
        [Define.Notify.WaiterDetail_RefreshMaterial] = told => ShowMaterials((WaiterViewData)told.Body!),
        [Define.Notify.Notify_WaiterUpgrade] = told => Upgraded((WaiterOwnedInfo)told.Body!),
        [Dialog3D.Define.Notify.BuyFood_WaiterResult] = told => BuyResult((bool)told.Body!, (MoneyType)Cell.Number(told.Type)),
        [Define.Notify.WaiterDetail_ShowTip] = told => ShowTip((string)told.Body!, Cell.Number(told.Type)),
        [ProConst.Notify.Notify_UpdateMoney] = _ => view.moneyPanel.Refresh(),
    };

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        RefreshReddot = ((WaiterDetailInputData)data).RefreshReddot;
        view.AddGridAdapter(view.tagsGridView, tags);
        view.AddGridAdapter(view.foodGridView, dishes);
        view.AddGridAdapter(view.materialsGridView, materials);
        view.AddClickEvent(view.UpgradeButton, () => Arrange(isTraining: true));
        view.AddClickEvent(view.btn_back, () => Arrange(isTraining: false));
        view.AddClickEvent(view.btn_upstar, () => SendCommand(Define.Notify.WaiterDetail_Upgrade), "");
        view.AddClickEvent(view.btn_Buy, () => SendDisposableCommand<BuyGoodsCommand>(viewData.buyGoodsOutput));
        SelfFunction.AddClickListener(view.panel_tip, () => view.panel_tip.Object.ActiveSelf = false, SoundAudio3DEnum.System_ClickSound);
        view.AddClickEvent(view.IntroduceButton, Introduce, SoundAudio3DEnum.Dialog_Open);
        view.AddClickEvent(view.CancelButton, Dismiss, SoundAudio3DEnum.Dialog_Close);
        SendCommand(Define.Notify.WaiterDetail_InitData, data);
    }

    public override void OnMessage(int what, object? obj)
    {
        if (what == (int)MsgKey.Guide_ShowMaterials)
            Arrange(isTraining: true);
    }

    public override void OnBroadcast(int what, object? obj)
    {
        if (DialogBroadcast.MayBringGoods(what) && viewData.buyGoodsOutput is { IsOutdated: true })
            SendCommand(Define.Notify.WaiterDetail_InitData, new WaiterDetailInputData { waiterId = viewData.id });
    }

    public override void Dismiss()
    {
        if (hasTrained)
            RefreshReddot?.Invoke();

        const RedDot.DesktopPlace Staff = RedDot.DesktopPlace.EmployeeDesign;
        Broadcast.Send(RedDot.CalculateChildReddot(Staff) ? RedDot.Refresh : RedDot.Hide, Staff);
        base.Dismiss();
    }

    protected override bool LeavePage()
    {
        if (!view.panel_materials.ActiveSelf)
            return false;

        Arrange(isTraining: false);
        return true;
    }

    private void InitData(WaiterViewData waiter)
    {
        var before = viewData;
        viewData = waiter;

        if (waiter.id != before.id)
        {
            figure?.Object.Destroy();
            figure = PersonFigure.Place(@"People\Waiter\" + waiter.id, view.waiterPanel);
        }

        view.titleBg.Need<Text>("name").Text = waiter.name;
        view.character.Text = ProConst.DIC_WAITER_RARITY_NAME.GetValueOrDefault(waiter.rarityLevel, "");
        view.level.ShowQuality(waiter.rarityLevel);

        var job = ProxyCollection.waiterSourceProxy.GetData(waiter.id)!.waiterType;
        view.job.Picture = Rule.LoadWaiterJobSprite((int)job, pIsEmpty: false);
        view.jobName.Text = ProConst.DIC_WAITER_JOB_NAME.GetValueOrDefault((int)job, "");

        view.progress_level.Text = $"{waiter.level}";
        view.score_value.Text = "+" + waiter.scoreValue;
        view.duty.Text = waiter.zodiziList.Count == 0 ? DutyOf(job) : "";
        tags.dataList = waiter.tagList;
        TagGrid.Cell = new Vector2(TagGrid.Object.Rect!.Size.X, waiter.tagList.Count > 2 ? LowTagRow : TagRow);
        dishes.dataList = waiter.zodiziList;
        dishes.NotifyDataChanged();
        ShowMaterials(waiter);
        ShowOffer(waiter.buyGoodsOutput);
        Arrange(isTraining: false);

        if (hasTrained)
        {
            var score = view.score_value.Get<TextAni>()!;
            score.prefix = "+";
            score.PlayAni(before.id == waiter.id ? before.scoreValue : 0, waiter.scoreValue);
            view.progress_level.Get<TextAni>()!.PlayAni(waiter.level, waiter.level);
            view.animation.Play();
            figure?.Cheer();
        }
    }

    private static string DutyOf(WaiterType job) => job == WaiterType.Sale
        ? "在门口招呼客人。按住头像帮忙，客人来得更快。"
        : "给客人做餐品。按住头像帮忙，餐品好得更快。";

    private void ShowMaterials(WaiterViewData waiter)
    {
        view.UpgradeReddot.ActiveSelf = CheckDot.IsWaiterCanUpgrade(waiter.id);
        materials.dataList = waiter.materialsList;
        materials.NotifyDataChanged();
    }

    private void ShowOffer(BuyGoodsOutput? offer)
    {
        view.panel_buy.ActiveSelf = view.moneyPanel.Object.ActiveSelf = offer is { isBuy: true };
        if (offer is not { isBuy: true })
            return;

        view.moneyPanel.Show(offer.input.money.type);
        view.moneyIcon.Picture = offer.moneySprite;
        view.price.Text = offer.input.money.priceText;
    }

    /// <summary>Switches between the dishes with the upgrade button and the materials with the button that spends them.</summary>
    private void Arrange(bool isTraining)
    {
        bool isMaster = viewData.isOwned && ShopUnlock.IsTop(viewData.level);
        bool canTrain = viewData.isOwned && !isMaster && CheckDot.IsOpen(UnlockEntranceType.LevelUpButton_Waiter);
        tags.showsNext = view.panel_materials.ActiveSelf = isTraining;
        tags.NotifyDataChanged();
        view.panel_food.ActiveSelf = !isTraining;
        view.panel_food.Need<Text>("heading/Text").Text = viewData.zodiziList.Count == 0 ? "在岗的时候" : "卖得更贵的餐品";
        view.panel_upgrade.ActiveSelf = !isTraining && canTrain;
        ShowWhetherShopAllows();
        view.hint.Text = isTraining || canTrain || view.panel_buy.ActiveSelf ? ""
            : isMaster ? "手艺已经满级啦"
            : viewData.isOwned ? $"店铺{ShopUnlock.GetEntranceLevel(UnlockEntranceType.LevelUpButton_Waiter)}级后可以升级店员"
            : WayToHire(viewData.id) ?? "还没有加入小馆";
    }

    /// <summary>
    /// Where a person can be hired whom the player lacks. Of the shelves of the goods shop the one that opens first is named; each has
    /// other offers every day.
    /// </summary>
    private static string? WayToHire(string id)
    {
        if (ShopUnlock.NextLevelWith(GoodsBigType.Waiter, id) is { } level)
            return $"店铺{level}级时加入小馆";

        var shelves = ThisFunction.SplitComma(ProxyCollection.waiterSourceProxy.GetData(id)?.sellType).Select(shelf => Cell.Number(shelf))
            .Where(shelf => GoodsShop.LevelOf(shelf) >= 0).OrderBy(GoodsShop.LevelOf).ToList();
        if (shelves is not [var first, ..])
            return null;

        string name = GoodsShop.NameOf(first);
        return GoodsShop.IsOpen(first) ? $"杂货铺的{name}有时能请到" : $"店铺{GoodsShop.LevelOf(first)}级起，{name}有时能请到";
    }

    /// <summary>Nobody passes the shop's level. The materials can be seen and gathered before it rises.</summary>
    private void ShowWhetherShopAllows()
    {
        view.btn_upstar.LooksOff = !GrowthLabel.MayGrow(viewData.level);
        view.btn_upstar.Object.GetBelow<Text>()!.Text = GrowthLabel.Of(viewData.level, "确认升级");
    }

    private void Upgraded(WaiterOwnedInfo waiter)
    {
        hasTrained = true;
        SendCommand(Define.Notify.WaiterDetail_InitData, new WaiterDetailInputData { waiterId = waiter.id });
        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Upgrade_Waiter);
    }

    private void BuyResult(bool isBought, MoneyType money)
    {
        if (!isBought)
        {
            MoneyNotEnoughCommand.ShowWaysToPay(money, viewData.buyGoodsOutput?.input.money.num ?? 0);
            return;
        }

        base.Dismiss();
        viewData.buyGoodsOutput?.input.OnSuccess?.Invoke();
    }

    private void ShowTip(string text, int row)
    {
        view.panel_tip.Object.ActiveSelf = true;
        view.tipTxt.Text = text;
        view.tipBg.Rect!.Offset = new Vector2(0, -row * (TagGrid.Cell!.Value.Y + TagGrid.Spacing.Y));
    }

    private void Introduce() => SendInstanceCommand<ShowDialogCommand>(Define.UI.PersonIntroduceDialog, new PersonIntroduceViewData
    {
        id = viewData.id, imgSprite = viewData.imgSprite, name = viewData.name, description = viewData.description,
    });
}
