using System.Numerics;
using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using Dot = KVX.Rule.RedDot.DesktopPlace;
using Lock = Gloabal.UnlockEntranceType;
using Names = Dialog3D.Define.UIName;

namespace Davo3VScene;

/// <summary>The buttons of the hub that lead somewhere, and the box that holds the rarer ones.</summary>
public abstract partial class InheritViewMediator
{
    private const float ArrowTime = 0.3f;
    private const float BoxTime = 0.7f;

    private Entrance[] Entrances => field ??= ListEntrances();

    /// <summary>
    /// All buttons of the hub that lead somewhere. A new entrance needs a button in the hub's template,
    /// its field in <see cref="MainView.ViewHolder"/>, and a row here.
    /// </summary>
    private Entrance[] ListEntrances() =>
    [
        new(Ui.btnShopInfo, Lock.ShopInfo, OpenShopInfo, Dot.ShopInfo),
        new(Ui.btnDelivery, Lock.Delivery, Opens(Define.UI.TakeoutDialog), Dot.Takeout),
        new(Ui.btnMasterMatch, Lock.SweetDesign, () => ToScene("RareviZudiriMatchScene"), Dot.SweetMatch),
        new(Ui.btnMatch, Lock.GradeMatch, Opens(Names.Match)),
        new(Ui.btnStallMatch, Lock.StallMatch, OnClick_StallMath, Dot.StallMatch),
        new(Ui.btnCompetition, Lock.Competition, OnClick_Competition, Dot.Competition),
        new(Ui.btnChallenge, Lock.Challenge, OnClick_Challenge, Dot.Challenge),

        new(Ui.btnRanking, Lock.Ranking, Opens("RankListDialog")),
        new(Ui.btnUnion, Lock.Union, SendInstanceCommand<OpenGuildCommand>, Dot.Union),
        new(Ui.btnTreasure, Lock.Treasure, OpenTreasure, Dot.Treasure),
        new(Ui.btnGift, Lock.RMBGift, OpenGifts, Dot.RMBGift),
        new(Ui.btnRMB, Lock.RMBShop, () => ToRmbShop(RMBShopType.Gift2), Dot.RMBShop, Dot.Diamond),
        new(Ui.btnVIP, Lock.VIPCard, Opens(Names.VIPCard), Dot.VIPCard, Dot.Card_Vip, Dot.Card_Special),

        new(Ui.btnMail, Lock.Email, Opens(Define.UI.MailDialog), Dot.Email),
        new(Ui.btnStore, Lock.Store, Opens(Names.Bag)),
        new(Ui.btnGoodsShop, null, Opens(Define.UI.GoodsShopDialog)),
        new(Ui.btnCustomer, Lock.Customer, Opens(Define.UI.CustomerListDialog)),
        new(Ui.btnWaiter, Lock.EmployeeDesign, OpenStaff, Dot.EmployeeDesign),
        new(Ui.btnShopSettings, null, Opens(Names.ShopSettings)),
        new(Ui.btnSetting, Lock.Settings, Opens("SettingDialog"), Dot.Setting),

        new(Ui.btnLevelEntrance, Lock.Level, null, Dot.LevelBox),
        new(Ui.btnCat, Lock.CatDesign, Opens(Names.CatDesign2), Dot.CatDesign),
        new(Ui.btnFood, Lock.FoodDesign, Opens(Names.MenuDesign2), Dot.FoodDesign),
        new(Ui.btnToy, Lock.CatToy, null, Dot.CatToy),
        new(Ui.btnFurniture, null, null, Dot.Furniture),
        new(Ui.btnActivity, null, Opens("ActivityDialog"), Dot.Activity),
        new(Ui.btnLuckWheel, Lock.LuckyWheel, Opens(Define.UI.FruitMachineDialog), Dot.LuckyWheel),
    ];

    private Button? ButtonOf(Dot place)
    {
        foreach (var entrance in Entrances)
        {
            if (Array.IndexOf(entrance.Dots, place) >= 0)
                return entrance.Button;
        }

        return null;
    }

    protected void InitClickEvent()
    {
        foreach (var entrance in Entrances)
        {
            if (entrance.Open is not { } open)
                continue;

            AddClickListener(entrance.Button, () =>
            {
                EntranceDrawer.Visit(entrance.Button.Object);
                open();
            });
        }

        foreach (var button in (Button[])
            [
                Ui.btnMoney_smallDriedFish, Ui.btnMoney_silverDriedFish, Ui.btnMoney_goldenDriedFish,
                Ui.btnMoney_heart, Ui.btnMoney_goldCoin,
            ])
            AddClickListener(button, () => ToRmbShop(RMBShopType.Gift2));

        AddClickListener(Ui.btnMoney_stone, () => ToRmbShop(RMBShopType.Diamond));

        // Of the shops, only the grocery sells tickets of the arcade.
        AddClickListener(Ui.btnMoney_redemptionticket, Opens(Define.UI.GoodsShopDialog));
        AddClickListener(Ui.btnArrow, PullBox);
        AddClickListener(Ui.house.btnAdGift, Yard.ShowBusinessAd);
    }

    private Action Opens(string dialog) => () => OpenDialog(dialog);

    protected void OpenDialog(string name, object? body = null) => SendInstanceCommand<ShowDialogCommand>(name, body);

    protected void ToScene(string name) => Yard.GoTo(name);

    private void OpenShopInfo()
    {
        mShopInfoTool?.ShowAnimPanel(false);
        OpenDialog(Define.UI.ShopUpgradeDialog);
    }

    private void OpenTreasure() => SendInstanceCommand<ShopScoreRewardCommand>(Define.Notify.ShopScoreRewardShow);

    private void OpenGifts()
    {
        RedDot.Read(RedDot.DesktopPlace.RMBGift);
        ShowReddot(RedDot.DesktopPlace.RMBGift, false);
        OpenDialog("RmbGiftDialog3", RMBShopType.RmbGift);
    }

    /// <summary>Opens the page of the staff, and removes the marks of new members, as the player sees them now.</summary>
    private void OpenStaff()
    {
        var staff = ProxyCollection.bagProxy.data.ownedWaiter.datas;
        if (staff.Exists(waiter => waiter.isNew))
        {
            staff.ForEach(waiter => waiter.isNew = false);
            ProxyCollection.bagProxy.Save(GoodsBigType.Waiter);
        }

        OpenDialog(Dialog3D.Define.UIName.EmployeeDesign);
    }

    public void ToRmbShop(RMBShopType pType) => OpenDialog(Dialog3D.Define.UIName.RMBShop, pType);

    public void OnClick_StallMath()
    {
        NextStep.Note(Deed.Stall);
        ToScene("StallMatchScene");
    }

    public void OnClick_Competition()
    {
        const int Seasons = 2;
        SendInstanceCommand<TempTransportDataCommand>("TempTransportData", Seasons);
        ToScene("CompetitionScene");
    }

    public void OnClick_Challenge() => ToScene("ChallengeScene");

    public void OnClick_Purchase() => YardGroundTool.Current?.Purchase.FrameTrans?.GetOrAdd<PurchaseScene.StartGame>().StartPurchase();

    protected bool IsBoxOut => Ui.arrowIcon.LocalAngles.Y != 0;

    /// <summary>How often the box has been pulled out or pushed back.</summary>
    protected int BoxPulls { get; private set; }

    /// <summary>Pulls the box with the rarer entrances out of the edge of the screen, or pushes it back.</summary>
    public void PullBox()
    {
        bool opens = !IsBoxOut;
        BoxPulls++;
        var goal = opens ? Ui.middleBox_OpenPositionRect : Ui.middleBox_ClosePositionRect;
        Ui.arrowIcon.TurnTo(new Vector3(0, opens ? 180 : 0, 0), ArrowTime).Ease(Ease.Linear);
        Ui.middleBox.MoveXTo(goal.LocalPosition.X, BoxTime).Ease(opens ? Ease.OutQuart : Ease.InQuart);
    }

    /// <summary>Pulls the box out if it isn't, and leaves it there until the player pushes it back.</summary>
    public void KeepBoxOut()
    {
        if (IsBoxOut)
            BoxPulls++;
        else
            PullBox();
    }

    /// <param name="Lock">Null for a button that no shop level opens.</param>
    /// <param name="Open">Null where the cafe and the yard each answer the tap in their own way.</param>
    /// <param name="Dots">The places whose red dot the button shows. When all dots are checked, only the first place is.</param>
    private sealed record Entrance(Button Button, Lock? Lock, Action? Open, params Dot[] Dots);
}
