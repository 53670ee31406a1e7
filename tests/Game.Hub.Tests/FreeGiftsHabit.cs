/*
 * On each new day this goes through the sign-in calendar and then the shop, each only if its
 * entrance is open. Both find what can be had by looking at the buttons on the screen, and look
 * again after each gift, because taking one changes what is shown. Dialogs that come up over them
 * are closed down to a given number, so that the calendar or shop itself stays open for the next
 * gift, and Settle ends each visit.
 */
using Engine;
using Gloabal;
using KVX.Rule;
using DesktopPlace = KVX.Rule.RedDot.DesktopPlace;

namespace Game.Tests.Hub;

/// <summary>Takes each day's presents: that of the calendar, and what the shop gives for nothing or for an advert.</summary>
public sealed class FreeGiftsHabit : Habit
{
    private const string FreeDiamonds = "每日免费", SmallestGoldPack = "一袋金币";

    public override void Indulge(JourneyPlayer player)
    {
        if (!IsNewDay(player))
            return;

        if (ShopUnlock.IsEntrancenOpened(UnlockEntranceType.Sign))
            SignIn(player);
        if (ShopUnlock.IsEntrancenOpened(UnlockEntranceType.RMBShop))
            Shop(player);
    }

    private static void SignIn(JourneyPlayer player)
    {
        player.Tap("btn_activity", 1);
        if (player.TryTap($"{DesktopPlace.SignIn}", 1))
        {
            // A day that can be taken is known by its active \"waiting\" mark. The search starts
            // anew each time and ends when no such day is left.
            while (player.World.FindAll<Button>().Find(day => day.Object.Find("waiting") is { Active: true }) is { } day)
            {
                player.Tap(day.Object, 1);
                // Without this way out, a day that keeps its mark but gives nothing would be
                // tapped forever.
                if (!player.TryTap("btn_get", 2))
                    break;

                // Two dialogs stay open here, but one in the shop, as the calendar is reached
                // through another dialog.
                Close(player, all: 2);
            }
        }

        player.Settle();
    }

    private static void Shop(JourneyPlayer player)
    {
        player.Tap("btn_RmbShop", 2);
        Close(player, all: 1);
        player.Tap("tabs/Diamond", 1);
        // Goes on as long as the free offer can be tapped and an advert is to be had for it.
        while (Offers(player).Find(offer => TitleOf(offer) == FreeDiamonds) is { } offer && player.TryAdvert(offer))
            Close(player, all: 1);
        if (player.IsGreedy)
            BuyEach(player, title => title != FreeDiamonds);

        player.Tap("tabs/Gift2", 1);
        // A greedy player takes everything on this tab, others the smallest pack of gold alone.
        BuyEach(player, title => player.IsGreedy || title == SmallestGoldPack);
        player.Settle();
    }

    /// <summary>Takes offers at a price that nobody is charged here, each once.</summary>
    private static void BuyEach(JourneyPlayer player, Predicate<string> isWanted)
    {
        // The titles are noted before the first purchase. An offer that remains after it was
        // bought is therefore not bought without end, and the buttons are looked up again each
        // time.
        foreach (string title in Offers(player).ConvertAll(TitleOf).FindAll(isWanted))
        {
            // An offer may have gone since the titles were noted.
            if (Offers(player).Find(offer => TitleOf(offer) == title) is not { } offer)
                continue;

            player.Tap(offer, 1);
            player.TryTap("btn_pay", 3);
            Close(player, all: 1);
        }
    }

    /// <summary>The buttons of the offers that can be had now.</summary>
    private static List<SceneObject> Offers(JourneyPlayer player) => player.World.FindAll<Button>()
        .FindAll(button => button is { Interactive: true, Object: { Name: "take", Active: true } }
            && player.World.DrawOrder.CenterOnScreen(button.Object) != null).ConvertAll(button => button.Object);

    /// <summary>
    /// The title stands beside the button, so it is sought from their common parent.
    /// </summary>
    private static string TitleOf(SceneObject offer) => offer.Parent!.Need<Text>("name").Text;

    /// <summary>Closes what covers the first dialogs.</summary>
    private static void Close(JourneyPlayer player, int all)
    {
        // Presses nothing if few enough dialogs are open. After 20 presses in vain it gives up
        // with an error, as the loop would otherwise never end.
        for (int presses = 0; player.Dialogs.Length > all; presses++)
        {
            if (presses == 20)
                throw player.Stuck("something doesn't hear the back key");

            player.PressBack();
        }
    }
}
