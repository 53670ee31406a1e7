using Engine;
using static LevelScene.TemplateParts;
using static ShopCompetitionScene.ProConst.Notify;

namespace ShopCompetitionScene;

/// <summary>The player's last matches, those that others began included.</summary>
public sealed class ChallengRecordUIForm : SeasonPage
{
    private const int RowsThatFit = 5;

    public void ShowView(MatchResponseDataList records)
    {
        var rows = records.STE ?? [];
        Object.Show("nodatatip", false);
        var list = Part("ScrollView").Get<RowsView>()!;
        list.Draggable = rows.Count > RowsThatFit;
        list.Show(rows.Count, row => row.Get<RecordItem>()!.SetItemData(rows[row.Index]));
    }

    protected override void InitForm()
    {
        StandAsPage();
        Own(new ChallengRecordUIFormMediator(this));
    }

    protected override void RegisterComponent() => OnClick("ButtonClose", ClickSound, Close);
}

public sealed class ChallengRecordUIFormMediator(ChallengRecordUIForm form) : SeasonMediator<ChallengRecordUIForm>(NAME, form)
{
    public new const string NAME = nameof(ChallengRecordUIFormMediator);

    public override Dictionary<string, Action<INotification>> ListNotification() =>
        new() { [COMMAND_ShowChallengRecord] = note => Form.ShowView((MatchResponseDataList)note.Body!) };
}
