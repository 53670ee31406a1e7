using Dialog3D;
using Engine;
using static LevelScene.TemplateParts;
using static ShopCompetitionScene.ProConst.Notify;

namespace ShopCompetitionScene;

/// <summary>
/// What a win pays in each grade, and what the places of the season's ranking win. The template says which places a row stands for.
/// </summary>
public sealed class AwardUIForm : SeasonPage
{
    /// <summary>The first place of each row.</summary>
    private static readonly int[] awdNum = [1, 2, 3, 4, 11, 21, 51];

    public void ShowView()
    {
        Part("note").Get<Text>()!.Text = $"纪念币在杂货铺的纪念铺里花。\n每{KVX.Rule.SeasonStart.WeekdayAndHour}结算，新赛季从青铜开始。";
        foreach (var (i, cell) in Part("grades").Children.Index())
            SeasonWay.ShowPay(cell, i + 1, isOwn: i + 1 == SeasonProxies.Season.ShopCompetition_Data!.duanwei);

        foreach (var (i, row) in Part("grid").Children.Index())
        {
            row.ActiveSelf = i < awdNum.Length;
            if (row.ActiveSelf)
                row.Write("awdTxt", $"x{MoneyCostOutput.ToCountText(SeasonProxies.RankAwards.GetAwardNum(awdNum[i]))}");
        }
    }

    protected override void InitForm()
    {
        StandAsPage();
        Own(new AwardUIFormMediator(this));
    }

    protected override void RegisterComponent() => OnClick("ButtonClose", ClickSound, Close);
}

public sealed class AwardUIFormMediator(AwardUIForm form) : SeasonMediator<AwardUIForm>(NAME, form)
{
    public new const string NAME = nameof(AwardUIFormMediator);

    public override Dictionary<string, Action<INotification>> ListNotification() => new() { [COMMAND_ShowAward] = _ => Form.ShowView() };
}
