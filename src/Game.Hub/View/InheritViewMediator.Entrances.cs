using Dialog3D;
using Engine;
using Dot = KVX.Rule.RedDot.DesktopPlace;
using Lock = Gloabal.UnlockEntranceType;
using Names = Dialog3D.Define.UIName;

namespace Davo3VScene;

/// <summary>The buttons of the hub that lead somewhere.</summary>
public abstract partial class InheritViewMediator
{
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

    private Action Opens(string dialog) => () => OpenDialog(dialog);

    private Button? ButtonOf(Dot place)
    {
        foreach (var entrance in Entrances)
        {
            if (Array.IndexOf(entrance.Dots, place) >= 0)
                return entrance.Button;
        }

        return null;
    }

    /// <param name="Lock">Null for a button that no shop level opens.</param>
    /// <param name="Open">Null where the cafe and the yard each answer the tap in their own way.</param>
    /// <param name="Dots">The places whose red dot the button shows. When all dots are checked, only the first place is.</param>
    private sealed record Entrance(Button Button, Lock? Lock, Action? Open, params Dot[] Dots);
}
