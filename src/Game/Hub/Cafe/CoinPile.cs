/*
 * Holds the coins of one table and hands them to the player on a tap or a direct call of
 * Coin_Animation. AddCoins raises the count; taking them lowers the table's booked income by the
 * same sum, adds it to the player's gold and empties the heap. Show redraws the heap after either
 * change. Created must run before both, since Show needs jinbi.
 */
using Davo3VScene;
using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;

/// <summary>The coins that guests have left on a table, until the player takes them.</summary>
public sealed class CoinPile : Component
{
    private const int Parts = 4;

    private SceneObject jinbi = null!;

    [NotASetting]
    public long CoinCountNum { get; private set; }

    public int tableId { get; set; }

    public void AddCoins(long count)
    {
        CoinCountNum += count;
        Show();
    }

    /// <summary>Takes the coins: they fly to the counter and are the player's.</summary>
    public void Coin_Animation()
    {
        // A tap on an empty pile ends here, with no sound and nothing counted.
        if (CoinCountNum <= 0) return;
        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Pickup_Money);
        // The sum is copied before the count is cleared, as the bookings and the flight below
        // still need it.
        long coins = CoinCountNum;
        CoinCountNum = 0;
        var income = ProxyCollection.GetFacade().InstanceProxy<IncomeDataProxy>();
        // Negative, to take back what AddCoinsOnTable booked under the same tableId.
        income.data!.UpdateCoincome(tableId, -coins);
        income.Save();
        ProxyCollection.bagProxy.UpdateMoney(MoneyType.Gold, coins, pNotifyText: false);
        // Counts one collection, whatever the number of coins.
        KVX.Rule.Task.MakeStatistics(TaskType.Count_Reset_GatherTipOnDesk, 1);
        Fly(coins);
        Show();
    }

    protected override void Created()
    {
        jinbi = Object.Need("jinbi");
        Object.GetOrAdd<BaseSpriteClickScript>().OnSpriteClick = Coin_Animation;
        Show();
    }

    private void Fly(long coins)
    {
        // Without a place on the screen just the flight is left out; the coins are booked already.
        if (World.DrawOrder.CenterOnScreen(Object) is { } at)
        {
            var middle = new System.Numerics.Vector3((at - (World.Screen / 2)), 0);
            AnimationUtil.FlyMoney(middle, MoneyType.Gold, coins, startScale: 0.5f, endScale: 1, posMode: 2);
        }
    }

    /// <summary>The heap grows with what an hour of business brings.</summary>
    private void Show()
    {
        long unit = Math.Max(1, Calculate.GetHungupCoinIncome());
        // With a unit of 100, 1 to 99 coins show one part, 100 to 299 two, 300 to 599 three, and
        // 600 or more all four.
        int parts = CoinCountNum <= 0 ? 0 : CoinCountNum < unit ? 1 : CoinCountNum < 3 * unit ? 2 : CoinCountNum < 6 * unit ? 3 : Parts;
        jinbi.ActiveSelf = parts > 0;
        for (int i = 0; i < Parts; i++)
        {
            jinbi.Need("jinbi" + (i + 1)).ActiveSelf = i < parts;
        }
    }
}
