using Davo3VScene;
using Dialog3D;
using Gloabal;
using KVX.Rule;

namespace ShopCompetitionScene;

/// <summary>Tells a player without tickets where the next ones are, and leads there.</summary>
internal static class TicketWays
{
    private const string Lack = "您的比赛券不足！";

    public static void ShowLack()
    {
        if (SeasonTickets.AreInLetter)
            Lead($"{Lack}\n信箱里有一封信还没领，里面就有比赛券。", "去信箱", Davo3VScene.Define.UI.MailDialog);
        else if (SeasonTickets.AreOnSale)
            Lead($"{Lack}\n杂货铺今天正好有卖。", "去杂货铺", Davo3VScene.Define.UI.GoodsShopDialog, SeasonTickets.GemShop);
        else
            ShopCompetitionDataProxy.ShowMessage($"{Lack}\n每{SeasonStart.Weekday}的信里都会带来新的，杂货铺有时也会上架。");
    }

    private static void Lead(string text, string way, string dialog, object? data = null) =>
        Base.PopupMessage(
            text, "知道了", way, null, () => Facade.GetInstance().SendInstanceCommand<ShowDialogCommand>(dialog, data), isBadNews: true);
}
