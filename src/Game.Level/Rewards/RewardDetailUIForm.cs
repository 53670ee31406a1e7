using Engine;
using QVFW;

namespace LevelScene;

/// <summary>A tap anywhere closes it.</summary>
public sealed class RewardDetailUIForm : LevelForm
{
    public SceneObject ContentTrans => Part("Content");

    public Text TitleText => Part("Title").Get<Text>()!;

    public Text DescriptionText => Part("DescriptionText").Get<Text>()!;

    public void ShowView(RewardDetailData data)
    {
        TitleText.Text = data.name;
        DescriptionText.Text = data.descrition;
        ContentTrans.Paint("Icon", data.icon);
    }

    public override void UIFormOnTapEvent() => AudioComponent.PlayClipAtPoint(CloseSound);

    protected override void InitForm()
    {
        StandAsPage();
        CurrentUIType.EnableTapEvent = CurrentUIType.EnableTapAutoDestroy = true;
        Own(new RewardDetailUIFormMediator(this));
        Own(new RewardDetailDataProxy());
    }
}

public sealed class RewardDetailUIFormMediator(RewardDetailUIForm form) : LevelMediator<RewardDetailUIForm>(NAME, form)
{
    public new const string NAME = nameof(RewardDetailUIFormMediator);

    public override Dictionary<string, Action<INotification>> ListNotification() =>
        new() { [ProConst.Notify.COMMAND_RewardDetail] = note => Form.ShowView((RewardDetailData)note.Body!) };
}
