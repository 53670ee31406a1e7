using static LevelScene.ProConst.Notify;
using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

/// <summary>Asks whether the player really wants to leave a level, as that costs its power.</summary>
public sealed class PlayReturnUIForm : LevelForm
{
    public Action? ReturnButtonAction { get; set; }

    public Action? ReplayButtonAction { get; set; }

    public void ShowView(PlayReturnData data)
    {
        Object.Write("Frame/Middle/Power/Text", $"-{data.powerCount}");
        Object.Write("Frame/Middle/Description", $"您确定要放弃游戏吗？\r\n放弃游戏将损失<color=#0f67fa>{data.powerCount}点体力！</color>");
    }

    protected override void InitForm()
    {
        StandAsPage();
        Own(new PlayReturnUIFormMediator(this));
        Own(new PlayReturnDataProxy());
        OnClick("ReturnButton", CloseSound, () => CloseAnd(ReturnButtonAction));
        OnClick("ReplayButton", OpenSound, () => CloseAnd(ReplayButtonAction));
        OnClick("CloseButton", OpenSound, () => CloseUIForm());
    }
}

public sealed class PlayReturnUIFormMediator(PlayReturnUIForm form) : LevelMediator<PlayReturnUIForm>(NAME, form)
{
    public new const string NAME = nameof(PlayReturnUIFormMediator);

    public override Dictionary<string, Action<INotification>> ListNotification() =>
        new() { [COMMAND_PlayReturn] = note => Form.ShowView((PlayReturnData)note.Body!) };

    public override void OnRegister()
    {
        Form.ReturnButtonAction = QuiteLevelCommand.Leave;
        Form.ReplayButtonAction = () => SendCommand(COMMAND_PlayReturn, null, COMMAND_ReplayLevel);
    }

    public override void OnRemove()
    {
        Form.ReturnButtonAction = Form.ReplayButtonAction = null;
    }
}
