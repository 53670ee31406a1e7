using Engine;
using static ClientDefine.Store;
using GameStore = KVX.ResourceManager.GameStore;

namespace Review;

/// <summary>A friend in a ranking of the hall, with what the ranking counts.</summary>
public sealed class RankingItemController : Component
{
    /// <param name="pRankingIdx">The place, counted from 0.</param>
    /// <param name="pGrade">The grade on the masters' ladder. Without it, ladder and drinks aren't shown.</param>
    /// <param name="pLevel">The level within that grade.</param>
    /// <param name="pZodiziCount">The drinks that the player can make.</param>
    public void InitData(UserFriend pFriendInfo, int pRankingIdx, int pGrade = -1, int pLevel = -1, int pZodiziCount = 0)
    {
        var card = Object.Need("Panel");
        card.ShowPlayer(pFriendInfo);
        card.ShowRank(pRankingIdx);
        card.Get<Image>()!.Source = pFriendInfo.id == PlayerRankings.User.userId ? "Ui/RowChosen" : "Ui/Row";
        card.Need("masterPanel").ActiveSelf = pGrade > 0;
        if (pGrade <= 0)
            return;

        card.Write("masterPanel/bg/num", $"X{pZodiziCount}");
        card.Draw("masterPanel/lvl", GameStore.LoadMasterChallengeBG(pGrade));
        card.Write("masterPanel/lvl/name", ClientDefine.Constant.MASTER_CHALLENGE_GRADE_NAME[(ClientDefine.MasterChallengeGrade)pGrade]);
        card.Write("masterPanel/lvl/num", MasterChallengeDialog.LEVEL_NUM[pLevel]);
    }
}
