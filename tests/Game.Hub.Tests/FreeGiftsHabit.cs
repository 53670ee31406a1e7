using Engine;
using Gloabal;
using KVX.Rule;
using DesktopPlace = KVX.Rule.RedDot.DesktopPlace;

namespace Game.Tests.Hub;

/// <summary>Takes what the cafe gives away: half an hour's income for an advert, the calendar's present, the shop's daily free offers.</summary>
public sealed class FreeGiftsHabit : Habit
{
    private const string FreeDiamonds = "每日免费";

    public override void Indulge(JourneyPlayer player)
    {
        TakeIncome(player);
        if (!IsNewDay(player)) return;
        if (ShopUnlock.IsEntrancenOpened(UnlockEntranceType.Sign)) SignIn(player);
        if (ShopUnlock.IsEntrancenOpened(UnlockEntranceType.RMBShop)) TakeOffers(player);
    }

    private static void TakeIncome(JourneyPlayer player)
    {
        if (!player.TryTap("btn_adGift", 1)) return;
        Console.WriteLine(player.Words); if (!player.TryAdvert("card/take")) Console.WriteLine("no " + player.Words);
        player.Settle();
    }

    private static void SignIn(JourneyPlayer player)
    {
        player.Tap("btn_activity", 1);
        if (player.TryTap($"{DesktopPlace.SignIn}", 1))
        {
            while (player.World.FindAll<Button>().Find(day => day.Object.Active && day.Object.Find("waiting") is { Active: true }) is { } day)
            {
                player.Tap(day.Object, 1);
                if (!player.TryTap("btn_get", 2)) break;
                while (player.Dialogs.Length > 2) player.PressBack();
            }
        }
        player.Settle();
    }

    private static void TakeOffers(JourneyPlayer player)
    {
        player.Tap("btn_RmbShop", 2);
        while (player.Dialogs.Length > 1) player.PressBack();
        player.TryTap("tabs/Diamond", 1);
        while (OfferOf(player, FreeDiamonds) is { } offer && player.TryAdvert(offer)) player.Uncover();
        player.Settle();
    }

    private static SceneObject? OfferOf(JourneyPlayer player, string title) => player.World.FindAll<Text>()
        .Find(text => text.Object.Active && text.Text == title)?.Object.Parent!.Find("take");
}
