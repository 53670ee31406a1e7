using Gloabal;
using QVFW;
using static ShopCompetitionScene.ProConst.Notify;
using static ShopCompetitionScene.ProConst.NotifyType;

namespace ShopCompetitionScene;

/// <summary>Opens the line-up against an opponent, and takes the picks.</summary>
public sealed class ChalleneSetCommand : FormCommand
{
    private static ShopCompetitionDataProxy Season => SeasonProxies.Season;

    public void InitData() => SeasonProxies.LineUp.UpdateOwnList(LineUpOffer.Make(Season));

    /// <summary>Fields a piece of the open category, shows it beside the opponent's, and sends both scores to the screen.</summary>
    public void SelectPlayLevelItem(int index)
    {
        var record = Season.ShopCompetition_Data!;
        var lineUp = SeasonProxies.LineUp;
        var stage = Match3dMgr.Instance;
        var data = lineUp.ShopChallenge_Data!;
        var kind = data.selectOwnedInfo.currentRequireType;
        if (data.selectOwnedInfo.HasPicked(kind))
            return;
        if (data.ListOf(kind)?.ElementAtOrDefault(index) is not { } pick || Season.GetSelectOppoPlayer() is not { } rival)
            return;

        lineUp.UpdateSelectPlayLevelOwendInfoData(index);
        string score = $"{pick.totalExperience}";
        switch (kind)
        {
            case RequireType.Zodizi:
                record.zodizitype = pick.id;
                record.zodiziscore = score;
                stage.CreateZodizi(pick.id, rival.zodizitype ?? "");
                TellScores(2, score, rival.zodiziscore);
                break;
            case RequireType.Food:
                record.foodtype = pick.id;
                record.foodscore = score;
                stage.CreareFood(pick.id, rival.foodtype ?? "");
                TellScores(3, score, rival.foodscore);
                break;
            case RequireType.Cat:
                record.cattype = pick.id;
                record.catscore = score;
                stage.CreatCat(pick.id, rival.cattype ?? "");
                TellScores(1, score, rival.catscore);
                break;
        }
    }

    protected override void Run(INotification notification)
    {
        if (notification.Type == COMMAND_CloseChallengSet)
        {
            Forms.CloseUIForms(ProConst.UIForm.ChallengeSetUIForm, isDestroy: true);
            return;
        }

        Forms.ShowUIForms(ProConst.UIForm.ChallengeSetUIForm);

        switch (notification.Type)
        {
            case COMMAND_UpdateChallengSetUI:
                Season.ShopCompetition_Data!.oppoUid = (int)notification.Body!;
                InitData();
                break;
            case COMMAND_UpdateSelectItem:
                SelectPlayLevelItem((int)notification.Body!);
                break;
        }
    }

    private void TellScores(int kind, string own, string? theirs) =>
        SendNotification(COMMAND_ShowChallengSetUI, $"{kind},{own},{theirs}", COMMAND_UpdateCompetProgress);
}
