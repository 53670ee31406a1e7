using Gloabal;
using QVFW;
using static ShopCompetitionScene.ProConst.Notify;
using static ShopCompetitionScene.ProConst.NotifyType;

namespace ShopCompetitionScene;

/// <summary>Holds the line-up of the match that is under way.</summary>
public sealed partial class ShopChallengeDataProxy(string name, ShopChallengeData data) : BaseDataProxy(name, data)
{
    public new const string NAME = nameof(ShopChallengeDataProxy);

    public ShopChallengeData? ShopChallenge_Data => Data as ShopChallengeData;

    public void UpdateOwnList(ShopChallengeData data)
    {
        Data = data;
        Tell(COMMAND_UpdateChallengSetUI);
    }

    /// <summary>Picks a piece of the open category and opens the next one.</summary>
    public void UpdateSelectPlayLevelOwendInfoData(int index)
    {
        var picks = ShopChallenge_Data!.selectOwnedInfo;
        if (ShopChallenge_Data.ListOf(picks.currentRequireType) is { } items && items.ElementAtOrDefault(index) is { } pick)
        {
            items.ForEach(item => item.isSelected = item == pick);
            switch (picks.currentRequireType)
            {
                case RequireType.Zodizi:
                    picks.zodiziSprite = pick.headImage;
                    picks.selectZodiziIndex = index;
                    picks.zodiziTotalExperience = pick.totalExperience;
                    picks.currentRequireType = RequireType.Food;
                    break;
                case RequireType.Food:
                    picks.foodSprite = pick.headImage;
                    picks.selectFoodIndex = index;
                    picks.foodTotalExperience = pick.totalExperience;
                    picks.currentRequireType = RequireType.Cat;
                    break;
                case RequireType.Cat:
                    picks.catSprite = pick.headImage;
                    picks.selectCatIndex = index;
                    picks.catTotalExperience = pick.totalExperience;
                    picks.currentRequireType = RequireType.None;
                    break;
            }
        }

        Tell(COMMAND_UpdateSelectItem);
    }

    /// <summary>Reports a result. Nobody waits for the answer: what the player has won counts.</summary>
    /// <param name="muyRank">The player's place before the match.</param>
    /// <param name="duanwei">The player's grade before the match.</param>
    public void UpLoadVsResut(int result, int muyRank, int duanwei)
    {
        var proxy = SeasonProxies.Season;
        if (proxy.ShopCompetition_Data is not { } season || proxy.GetSelectOppoPlayer() is not { } rival)
            return;

        HttpManager.Instance.Request_Match_UpLoadVsResut<string>(new VsRequest
        {
            success = $"{result}",
            uid1 = $"{season.uid}",
            uid2 = rival.uid ?? "",
            duanwei = $"{duanwei}",
            ranknum1 = $"{muyRank}",
            ranknum2 = rival.ranknum ?? "",
            nick = season.nick,
            headid = season.headid,
            headid2 = rival.headid ?? "",
            ability = $"{season.Score}",
            cattype = season.cattype,
            zodizitype = season.zodizitype,
            foodtype = season.foodtype,
            catscore = season.catscore,
            zodiziscore = season.zodiziscore,
            foodscore = season.foodscore,
            levels = $"{season.shopLevel}",
        }, Log, Log);

        void Log(string? answer) => QVFW.Log.ShowDebugLog(answer ?? "", DebugLevel.Info, GetType());
    }

    private void Tell(string change) => SendNotification(COMMAND_ShowChallengSetUI, ShopChallenge_Data, change);

    /// <summary>The result of a match. The player is 1, the opponent 2; grade and places are those before the match.</summary>
    [Serializable]
    public sealed class VsRequest
    {
        public string success = "";
        public string uid1 = "";
        public string uid2 = "";
        public string duanwei = "";
        public string ranknum1 = "";
        public string ranknum2 = "";
        public string nick = "";
        public string headid = "";
        public string headid2 = "";
        public string ability = "";
        public string cattype = "";
        public string zodizitype = "";
        public string foodtype = "";
        public string catscore = "";
        public string zodiziscore = "";
        public string foodscore = "";
        public string levels = "";
    }
}
