using QVFW;
using static ShopCompetitionScene.ProConst.Notify;
using static ShopCompetitionScene.ProConst.NotifyType;

namespace ShopCompetitionScene;

/// <summary>The choice of cat, drink and dishes for a season's match. It shows how the chosen ones score beside the opponent.</summary>
public sealed class ChallengeSetUIFormMediator(ChallengeSetUIForm form) : SeasonMediator<ChallengeSetUIForm>(NAME, form)
{
    public new const string NAME = nameof(ChallengeSetUIFormMediator);

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [COMMAND_ShowChallengSetUI] = note =>
        {
            if (note.Type == COMMAND_UpdateCompetProgress)
                Score((string)note.Body!);
            else if (note.Body is ShopChallengeData data)
                Form.ShowView(data);
        },
    };

    public override void OnRegister() =>
        Form.OwnedItemSelectedAction = index => SendCommand(COMMAND_ShowChallengSetUI, index, COMMAND_UpdateSelectItem);

    public override void OnRemove() => Form.OwnedItemSelectedAction = null;

    private void Score(string scores)
    {
        string[] parts = ThisFunction.SplitCommaAntway(scores);
        Form.UpdateVSProgress(Cell.NumberAt(parts, 0), Cell.NumberAt(parts, 1), Cell.NumberAt(parts, 2));
    }
}
