/*
 * Opens shops, offers and payment popups for a fresh sample player. Most methods start with
 * InHall, which makes the player, sets the kind of user and returns the DialogManager, so that the
 * popup can be opened in the same expression. Offers are looked up by id in ShopOffers and handed
 * to the popup's InitData.
 */
using ClientDefine;
using KVX;
using Review;
using ShopGiftData = Definition.Store.ShopGiftData;

namespace Gallery;

/// <summary>Opens the hall's shops and their offers.</summary>
public static class HallShopSamples
{
    /// <summary>
    /// Single throws when the id is unknown or occurs twice, so a wrong sample fails at once.
    /// </summary>
    public static ShopGiftData Offer(string id) => ShopOffers.All.Single(offer => offer.id == id);

    /// <summary>Opens a popup that needs no data, by the name of its entry point.</summary>
    public static object Open(string entry)
    {
        InHall();
        return HallPlayer.Open(entry);
    }

    public static void Packs() => ShowEnd(InHall().ShowGameShopDialog2());

    public static void SecondsStars() => ShowEnd(InHall().ShowGameShopDialog1());

    /// <param name="page">1 for the packs, 2 for the coins.</param>
    public static void First(int page) => InHall().ShowGameShopDialog().SwitchTab(page);

    public static void ForStars(EmailRewardType kind, string id) => InHall().ShowPropShopDialog1().InitData(kind, id);

    /// <summary>The exchange as it opens for who lacks coins.</summary>
    public static void ShortOfCoins(int missing)
    {
        InHall();
        // The price is built from the player's own coins, so the shortage is exact: with the
        // 12,800 coins that Make gives and 500 missing, it is 13,300.
        Shortage.TellOfCoins(PropShopDialog1.Open(EmailRewardType.Coin), ResourceManager.Instance.PlayerData!.allIncome + missing);
    }

    public static void ForMoney(string id) => InHall().ShowPropShopDialog().InitData(EmailRewardType.Goods, id);

    public static void Special(string offer) => InHall().ShowSpecailShopDialog().InitData(Offer(offer));

    public static void Bought(string offer) => InHall().ShowBuySuccessGiftDialog().InitData(Offer(offer));

    /// <summary>
    /// The entry has to open a BasePaymentDialog, or the cast throws. Open makes the player before
    /// the offer is filled in.
    /// </summary>
    public static void Pay(string entry, string offer) => ((BasePaymentDialog)Open(entry)).InitData(Offer(offer), 1);

    public static void Energy(int power)
    {
        // Make sets the power to 24, so the wanted value has to be written after it.
        HallPlayer.Make().power = power;
        ResourceManager.GameStore.BuyPowerBottle("15", 128, pAutoSave: false);
        ResourceManager.GameStore.BuyPowerBottle("16", 3, pAutoSave: false);
        DialogManager.Instance.ShowReplenishEnergyDialog();
    }

    public static void EnergyForCoins()
    {
        HallPlayer.Make().power = 12;
        // The panel is switched on by hand after the popup has opened, as its own start might
        // leave it hidden.
        DialogManager.Instance.ShowReplenishEnergyDialog().Object.Need("buttonPanel").ActiveSelf = true;
    }

    public static void Cards(UserType holder) => InHall(holder).ShowVipInstructionsDialog();

    public static DialogManager InHall(UserType holder = UserType.normal)
    {
        HallPlayer.Make();
        // The kind of user is set after Make, which loads the user's data, and is not saved by
        // this call.
        ClientDefineFunction.SetUserType(ResourceManager.Instance.UserData!, holder, autosave: false);
        return DialogManager.Instance;
    }

    /// <summary>
    /// The scrolling is put off by 0.1 seconds, so that the popup can fill its list before the end
    /// is sought.
    /// </summary>
    private static void ShowEnd(BaseGameShopDialog shop) =>
        shop.After(0.1f, () => shop.Object.Need<Engine.ScrollView>("giftPanel").ScrollToEnd());
}
