using Engine;
using static ClientDefine.Store;
using GameStore = KVX.ResourceManager.GameStore;

namespace Review;

/// <summary>Shows a player's data on any object that has some parts of the looks "player-card" and "ranking-card".</summary>
internal static class PlayerCard
{
    private const int Medals = 3;

    public static string DisplayName(this UserFriend player) => NameOr(player.nickname, player.id);

    /// <summary>Whoever has no name that can be shown goes by the id.</summary>
    public static string NameOr(string? name, string id) =>
        Dialog3D.ServerTexts.Name(name) is { Length: > 0 } shown ? shown : $"ID:{id}";

    public static void ShowPlayer(this SceneObject card, UserFriend player)
    {
        card.Need<Image>("headPanel/Mask/head").ShowHead(player.headUrl, player.sex);
        card.Draw("sex", GameStore.LoadFriendSexPicture(PlayerHead.SexShown(player.sex)));
        card.Find("name")?.Get<Text>()!.Text = player.DisplayName();
        card.Find("level/Text")?.Get<Text>()!.Text = $"Lv.{player.shopLevel}";
        card.Find("dayPanel/day_lbl2")?.Get<Text>()!.Text = $"{player.day}";
    }

    /// <param name="index">The place, counted from 0.</param>
    public static void ShowRank(this SceneObject card, int index, Func<int, Picture?>? medalOf = null)
    {
        bool hasMedal = index is >= 0 and < Medals;
        card.Need("rankingBg/bg").ActiveSelf = card.Need("rankingBg/Text").ActiveSelf = !hasMedal;
        card.Need("rankingBg/topThreeBg").ActiveSelf = hasMedal;
        card.Write("rankingBg/Text", $"{index + 1}");
        if (hasMedal)
            card.Draw("rankingBg/topThreeBg", (medalOf ?? GameStore.LoadRankingTextBgPicture)(index + 1));
    }
}
