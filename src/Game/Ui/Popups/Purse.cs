using Engine;
using KVX;

namespace Review;

/// <summary>The bar above a popup with the player's money.</summary>
public sealed class Purse : Component
{
    public void Show(bool coins, bool stars, bool tickets = false)
    {
        // Only players of the hall have this money.
        var player = ResourceManager.Instance.PlayerData;
        Object.ActiveSelf = player != null && (coins || stars || tickets);
        if (player == null)
            return;

        Show("btn_goldcoin", coins, player.allIncome);
        Show("btn_star", stars, player.allStar);
        Show("btn_ticket", tickets, player.bag.ownedTakeoutTicket);
    }

    /// <summary>Hides the bar while a popup is open that has one at the same place.</summary>
    /// <param name="afterwards">Shows what the player has then.</param>
    public void StandAsideFor(Zodizi.BaseDialog popup, Action afterwards)
    {
        Object.ActiveSelf = false;
        popup.OnDismiss(() =>
        {
            if (IsDestroyed)
                return;

            Object.ActiveSelf = true;
            afterwards();
        });
    }

    private void Show(string name, bool isShown, int amount)
    {
        var counter = Object.Need(name);
        counter.ActiveSelf = isShown;
        counter.Need<Text>("Text").Text = $"{amount}";
    }
}
