/*
 * Decides whether the red dot of a place shows, finds the scene object that carries it, and has
 * each entrance button checked for being open. UpdateReddot runs through allDots; for each place
 * RefreshReddot asks CheckReddot and hands the answer to ShowReddot, which may replace it with a
 * group's own answer. DotOf then finds the dot, first among objects of the scene and the tools,
 * otherwise through ButtonOf. CheckOpenFunction is a separate path that walks the pairs of
 * Entrances and sets no dots.
 */
using Engine;
using Gloabal;
using KVX.Rule;
using static KVX.Rule.RedDot;

namespace Davo3VScene;

/// <summary>Red dots, and which entrances are open.</summary>
public abstract partial class InheritViewMediator
{
    /// <summary>
    /// UpdateReddot refreshes these in this order. Diamond, Card_Vip and Card_Special are left out
    /// because they share a button, and so a dot, with RMBShop and VIPCard. A place that is missing
    /// here changes only when RefreshReddot or ShowReddot is called for it directly.
    /// </summary>
    private static readonly DesktopPlace[] allDots =
    [
        DesktopPlace.Takeout, DesktopPlace.SweetMatch, DesktopPlace.StallMatch, DesktopPlace.Competition, DesktopPlace.Challenge,
        DesktopPlace.Union, DesktopPlace.Treasure, DesktopPlace.RMBGift, DesktopPlace.RMBShop, DesktopPlace.VIPCard, DesktopPlace.CoinFund,
        DesktopPlace.Box, DesktopPlace.Email, DesktopPlace.Setting, DesktopPlace.EmployeeDesign, DesktopPlace.LevelBox,
        DesktopPlace.CatDesign, DesktopPlace.FoodDesign, DesktopPlace.Furniture, DesktopPlace.CatToy, DesktopPlace.Activity,
        DesktopPlace.LuckyWheel, DesktopPlace.Purchase, DesktopPlace.LittleGame, DesktopPlace.Pan, DesktopPlace.Fishing,
        DesktopPlace.PlantBox, DesktopPlace.TV,
    ];

    public void UpdateReddot()
    {
        RefreshReddot(DesktopPlace.ShopInfo);
        // The task button belongs to no place in ButtonOf, so no refresh reaches its dot; a full
        // update just puts it out.
        RedDot.ShowReddot(MainView.FindReddot(Ui.btnTask), false);
        RefreshReddots(allDots);
    }

    public void RefreshReddot(DesktopPlace pPlace)
    {
        // Asked for groups too, although ShowReddot then works out their answer again and drops
        // this one.
        bool waits = CheckReddot(pPlace);
        ShowReddot(pPlace, waits);
        // ShowReddot has no case that changes the answer for Purchase, so its dot and its
        // animation follow the same value.
        if (pPlace == DesktopPlace.Purchase)
        {
            YardPurchaseTool.ShowAnimation(waits);
        }
    }

    /// <param name="show">What places with a dot of their own show; groups ask what waits inside them.</param>
    public void ShowReddot(DesktopPlace pPlace, bool show)
    {
        // An activity in NameDic has no dot of its own here. The dot on the activity button stands
        // for them together, so the caller's value is ignored: passing false leaves it lit while
        // IsMainUIReddotShow still finds something. The return keeps the switch and DotOf from
        // running for such a place.
        if (Activity.NameDic.ContainsKey(pPlace))
        {
            RedDot.ShowReddot(MainView.FindReddot(Ui.btnActivity), IsMainUIReddotShow());
            return;
        }
        // Cases that assign show overrule the caller. ShowReddot(VIPCard, false), for example,
        // still lights the dot when GetCardReddot gives true.
        switch (pPlace)
        {
            case DesktopPlace.RMBShop or DesktopPlace.Diamond:
                show = GetRMBShopReddot();
                break;
            case DesktopPlace.VIPCard or DesktopPlace.Card_Vip or DesktopPlace.Card_Special:
                show = GetCardReddot();
                break;
            case DesktopPlace.Activity:
                show = IsMainUIReddotShow();
                break;
            case DesktopPlace.Box:
                show = GetBoxReddot();
                break;
            // These places lie inside the middle box, so two dots change. The box's dot is worked
            // out anew from all it holds, while the place's own dot takes the caller's value
            // below. After ShowReddot(Email, false) the mail's dot is out, but the box stays lit
            // if GetBoxReddot still gives true.
            case DesktopPlace.Email or DesktopPlace.EmployeeDesign or DesktopPlace.Setting:
                RedDot.ShowReddot(MainView.FindReddot(Ui.middleBox), GetBoxReddot());
                break;
            // The TV stands in the yard and in the house. This sets the dot in the yard; the
            // common call below sets the one in the house, which is what DotOf returns.
            case DesktopPlace.TV:
                RedDot.ShowReddot(MainView.sceneViewHolder.ground?.Find("TV/redpoint"), show);
                break;
        }
        RedDot.ShowReddot(DotOf(pPlace), show);
    }

    public void CheckOpenFunction()
    {
        foreach (var (button, entrance) in Entrances())
        {
            CheckFunctionState(button, entrance);
        }
        // The activity button stands for a group and not for one entrance, so it is missing from
        // Entrances and has its own check.
        CheckActivityGroupFunctionState(Ui.btnActivity);
        ChatLine.Show(Ui.bottom.Active);
    }

    private void RefreshReddots(params ReadOnlySpan<DesktopPlace> places)
    {
        foreach (var place in places)
        {
            RefreshReddot(place);
        }
    }

    /// <summary>
    /// The paths must match the names of the nodes in the scene. The result is null while the
    /// holder of a path or a tool is missing, and callers pass that null on. Box is answered here
    /// because middleBox has no arm in ButtonOf.
    /// </summary>
    private SceneObject? DotOf(DesktopPlace place) => place switch
    {
        DesktopPlace.Purchase => YardPurchaseTool.reddotTrans,
        DesktopPlace.TV => MainView.sceneViewHolder.shopTrans?.Find("s_TV/redpoint"),
        DesktopPlace.Pan => MainView.sceneViewHolder.ground?.Find("Pan/redpoint"),
        DesktopPlace.Fishing => MainView.sceneViewHolder.ground?.Find("Fishing/redpoint"),
        DesktopPlace.PlantBox => MainView.sceneViewHolder.ground?.Find("Plant/Box/redpoint"),
        DesktopPlace.LittleGame => HouseGameBoxTool.reddotTrans,
        DesktopPlace.CoinFund => mCenterRowTool?.CoinFundReddot,
        DesktopPlace.Box => MainView.FindReddot(Ui.middleBox),
        _ => MainView.FindReddot(ButtonOf(place)),
    };

    /// <summary>
    /// Several places may share one button, and then the last one refreshed decides its dot; the
    /// cases in ShowReddot give such places one common answer. A place without a button gives null.
    /// </summary>
    private Button? ButtonOf(DesktopPlace place) => place switch
    {
        DesktopPlace.ShopInfo => Ui.btnShopInfo,
        DesktopPlace.StallMatch => Ui.btnStallMatch,
        DesktopPlace.SweetMatch => Ui.btnMasterMatch,
        DesktopPlace.Competition => Ui.btnCompetition,
        DesktopPlace.Challenge => Ui.btnChallenge,
        DesktopPlace.Union => Ui.btnUnion,
        DesktopPlace.Treasure => Ui.btnTreasure,
        DesktopPlace.RMBGift => Ui.btnGift,
        DesktopPlace.RMBShop or DesktopPlace.Diamond => Ui.btnRMB,
        DesktopPlace.VIPCard or DesktopPlace.Card_Vip or DesktopPlace.Card_Special => Ui.btnVIP,
        DesktopPlace.LevelBox => Ui.btnLevelEntrance,
        DesktopPlace.CatDesign => Ui.btnCat,
        DesktopPlace.FoodDesign => Ui.btnFood,
        DesktopPlace.CatToy => Ui.btnToy,
        DesktopPlace.Furniture => Ui.btnFurniture,
        DesktopPlace.Activity => Ui.btnActivity,
        DesktopPlace.LuckyWheel => Ui.btnLuckWheel,
        DesktopPlace.Takeout => Ui.btnDelivery,
        DesktopPlace.Email => Ui.btnMail,
        DesktopPlace.EmployeeDesign => Ui.btnWaiter,
        DesktopPlace.Setting => Ui.btnSetting,
        _ => null,
    };

    /// <summary>
    /// Not parallel to ButtonOf: ranking, store and customer have an entrance but no dot, furniture
    /// has a dot but no entrance, and btnMasterMatch goes by SweetDesign here but by SweetMatch
    /// there. A new button may need a line in both.
    /// </summary>
    private (Button Button, UnlockEntranceType Entrance)[] Entrances() =>
    [
        (Ui.btnShopInfo, UnlockEntranceType.ShopInfo),
        (Ui.btnDelivery, UnlockEntranceType.Delivery),
        (Ui.btnMasterMatch, UnlockEntranceType.SweetDesign),
        (Ui.btnStallMatch, UnlockEntranceType.StallMatch),
        (Ui.btnCompetition, UnlockEntranceType.Competition),
        (Ui.btnChallenge, UnlockEntranceType.Challenge),
        (Ui.btnRanking, UnlockEntranceType.Ranking),
        (Ui.btnUnion, UnlockEntranceType.Union),
        (Ui.btnTreasure, UnlockEntranceType.Treasure),
        (Ui.btnGift, UnlockEntranceType.RMBGift),
        (Ui.btnRMB, UnlockEntranceType.RMBShop),
        (Ui.btnVIP, UnlockEntranceType.VIPCard),
        (Ui.btnMail, UnlockEntranceType.Email),
        (Ui.btnStore, UnlockEntranceType.Store),
        (Ui.btnCustomer, UnlockEntranceType.Customer),
        (Ui.btnWaiter, UnlockEntranceType.EmployeeDesign),
        (Ui.btnSetting, UnlockEntranceType.Settings),
        (Ui.btnLevelEntrance, UnlockEntranceType.Level),
        (Ui.btnCat, UnlockEntranceType.CatDesign),
        (Ui.btnFood, UnlockEntranceType.FoodDesign),
        (Ui.btnToy, UnlockEntranceType.CatToy),
        (Ui.btnLuckWheel, UnlockEntranceType.LuckyWheel),
    ];
}
