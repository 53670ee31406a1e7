using Davo3VScene;
using Gloabal;
using MiniGames;

namespace Game.MiniGames.Tests;

/// <summary>Plays the next level of the tile match, once the cafe has a game machine, and takes what that has earned.</summary>
public sealed class GameMachineHabit : Habit
{
    public override void Indulge(JourneyPlayer player)
    {
        // By then the player is often in the other shop.
        if (KVX.Rule.ShopUnlock.IsAtTop)
            Shopkeeping.GoTo(player, ShopType.Zodizi);

        if (HouseGameBoxTool.gameBoxTrans is not { Active: true } machine || Tickets.Owned == 0)
            return;

        player.LookAt(machine);
        player.Tap(machine, 1);
        if (!player.TryTap("item0/touchArea"))
            return; // a guest was in the way

        player.Tap("btn_detail");

        while (player.Seen("claimable") is { } prize)
        {
            player.Tap(player.PlaceOf(prize), 2);
            player.PressBack();
        }

        player.Tap("btn_start", 1.5);

        // Who has won all levels is only told so.
        if (SmallGameMgr.Instance.IsOpen)
            PlayMiniGameStep.PlayLevel(player);
    }
}

public sealed class GameMachineHabitTests
{
    [Fact]
    public void The_machine_stands_where_the_player_put_it_and_leads_to_its_games()
    {
        using var hub = new HubStage(12, () =>
        {
            ProxyCollection.bagProxy.BuyFurniture("311");
            ProxyCollection.bagProxy.UseFurniture("311");
            ProxyCollection.bagProxy.UpdateMoney(MoneyType.Redemptionticket, 3);
        });
        var player = new JourneyPlayer(hub.World);
        player.Settle();
        long tickets = Tickets.Owned;
        new GameMachineHabit().Indulge(player);
        player.Settle();

        Assert.Equal(tickets - 1, Tickets.Owned);
        Assert.Equal(2, new RedidAdidovOzara.MatchMasterArchiveProxy().Archive.mapIndex);
    }
}
