using ClientDefine;
using KVX;
using QVFW;
using Review;

namespace ZodiziHouseScene;

/// <summary>
/// What the house checks each time it opens: the cat that minds the shop, new drinks, and players to recommend as friends.
/// </summary>
public sealed partial class CheckDataTool(MainView mView)
{
    public const int Hour = 3600;

    private const int CatShift = 2 * Hour;
    private const int FewFriends = 25;
    private const int MAX_POWER_NORMAL = 3, MAX_POWER_VIP = 6;

    private static ResourceManager Records => ResourceManager.Instance;
    private static DialogManager Popups => DialogManager.Instance;

    /// <summary>The most hours of the cats' work that are paid at once.</summary>
    public static int MaxDotCount => Records.UserData!.userType == UserType.normal ? MAX_POWER_NORMAL : MAX_POWER_VIP;

    private static ClientDefine.Store.Player Player => Records.PlayerData!;

    /// <summary>For how many seconds the cats have minded the shop since they were last paid; -1 when they haven't begun.</summary>
    public static long GetHangupPassedTime() =>
        Player.hungupTimestamp is { Length: > 0 } start ? GameRule.Time.current - Cell.Long(start) : -1;

    /// <summary>The number of full hours of the cats' work to pay for.</summary>
    public static int GetHangupPowerNumber(long passedTime) => GameRule.Cat.ValidHangupPower((int)passedTime / Hour);

    /// <summary>The seconds to the next full hour, or -1 when no further hour is paid.</summary>
    public static int GetHangupLeftTime(long passedTime, int passedHour) => passedHour == MaxDotCount ? -1 : Hour - (int)passedTime % Hour;

    /// <summary>Lets the cats mind the shop, in turns, once the player has seen the guide of the yard. Returns whether they do.</summary>
    public bool CheckHungup()
    {
        bool isOn = Player.IsYardGuideCompleted();
        if (isOn == (Player.hungupTimestamp.Length == 0))
        {
            Player.hungupTimestamp = isOn ? GameRule.Time.currentStamp : "";
            ClientDefineFunction.Save(Player);
        }

        if (isOn && (Player.hungupCat.Length == 0 || GameRule.Time.current - Cell.Long(Player.hungupCatTimestamp) >= CatShift))
            SwitchHuangupCat(RandomHangupCat());

        mView.ShowHangupCat(isOn);
        return isOn;
    }

    /// <summary>A random cat to mind the shop; "" for a player without cats.</summary>
    public string RandomHangupCat() => Player.bag.ownedCats is { Count: > 0 } cats ? Function.AnyOf(cats).id : "";

    public void SwitchHuangupCat(string pCatId)
    {
        Player.hungupCat = pCatId;
        Player.hungupCatTimestamp = GameRule.Time.currentStamp;
        ClientDefineFunction.Save(Player);
        mView.SwitchHangupCat(pCatId);
    }

    /// <summary>Gives the player the new drinks of the shop's level, and announces those that have to be learned.</summary>
    public ShopUpgradeDialog? CheckNewZodizi()
    {
        var bag = Player.bag;
        var fresh = Records.ZodiziMenuEditData!.datas
            .FindAll(drink => drink.unlockLevel <= Player.shopLevel && Util.GetListDataById(drink.id, bag.ownedZodizi) == null);
        foreach (var drink in fresh)
        {
            ResourceManager.GameStore.BuyZodizi(drink.id, drink.unlockBarrier, pAutoSave: true);
            if (drink.unlockLevel > 0)
                continue;

            // These drinks are known from the start.
            ClientDefineFunction.ChallengedZodizi(bag, drink.id, autosave: false);
            ClientDefineFunction.UsedZodizi(bag, drink.id, autosave: false);
            bag.ownedZodizi[^1].isReddot = false;
            ClientDefineFunction.Save(bag);
        }

        fresh.RemoveAll(drink => drink.unlockLevel == 0);
        if (Player.shopLevel < 2 || fresh.Count == 0)
            return null;

        var popup = Popups.ShowShopUpgradeDialog();
        popup.InitData(fresh);
        return popup;
    }

    /// <summary>Recommends friends, once a day, to players who have few.</summary>
    public RemindFriendController? CheckRecommendFriends()
    {
        if (!GameRule.Friend.IsEnabled || Records.UserFriends!.friends.Count > FewFriends
            || !GameRule.Time.IsNewDay(Player.dayRecommendFriendTimestamp))
            return null;

        Player.dayRecommendFriendTimestamp = GameRule.Time.currentStamp;
        ClientDefineFunction.Save(Player);
        return Popups.ShowRemindFriendDialog();
    }
}
