using Engine;
using static ClientDefine.Store;
using static KVX.ResourceManager;

namespace Review;

/// <summary>A row of a ranking with one player of the room.</summary>
public abstract class MatchPlayerRow : ZodiziScrollItemController
{
    protected SceneObject Panel => Object.Need("Panel");

    protected void ShowPlayer(UserMatchLevelInfo entry, int index, UserFriend? profile)
    {
        headUrl = profile?.headUrl ?? "";
        gender = profile?.sex == 1 ? 1 : 0;
        OnItemVisual(true);
        Panel.Draw("sex", GameStore.LoadFriendSexPicture(gender));
        Panel.Need<Text>("name").Text = PlayerCard.NameOr(profile?.nickname, IdOf(entry));
        Panel.ShowRank(index, GameStore.LoadMatchRankingTextBgPicture);
    }

    /// <summary>The id that is shown for a player without a name.</summary>
    protected virtual string IdOf(UserMatchLevelInfo entry) => entry.id;
}

/// <summary>A row of the ranking of a single level: the player's score, and the cats that helped.</summary>
public sealed class MatchSingleRankingItemController : MatchPlayerRow
{
    public void InitData(UserMatchLevelInfo pUserMatchLevelInfo, int pRankingIdx, UserFriend? playerInfo)
    {
        ShowPlayer(pUserMatchLevelInfo, pRankingIdx, playerInfo);
        var game = pUserMatchLevelInfo.gameInfoList[Definition.Global.g_zodizi_match_level - 1];
        Panel.Write("scorePanel/bg/num", $"{game.score}");
        string[] cats = game.cat.Split(',');
        ShowCat(Panel.Need("catPanel/cat1"), cats.Length > 1 ? cats[0] : "");
        ShowCat(Panel.Need("catPanel/cat2"), cats.Length > 1 ? cats[1] : cats[0]);
    }

    private static void ShowCat(SceneObject slot, string id)
    {
        slot.ActiveSelf = id.Length > 0;
        if (id.Length > 0)
            slot.Draw("head", GameStore.LoadCatHeadPicture2(id));
    }
}
