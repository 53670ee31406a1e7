using QVFW;
using static LevelScene.ProConst.Notify;
using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

public class PlayReturnData
{
    public int powerCount; // lost by giving up
}

public sealed class PlayReturnDataProxy() : BaseDataProxy(NAME, new PlayReturnData())
{
    public new const string NAME = nameof(PlayReturnDataProxy);

    public void UpdatePlayReturnData(PlayReturnData data)
    {
        Data = data;
        SendNotification(COMMAND_PlayReturn, data);
    }
}

/// <summary>Asks whether to give the running level up, or starts it again.</summary>
public sealed class PlayReturnCommand : LevelCommand
{
    protected override void Run(INotification notification)
    {
        if (notification.Type == COMMAND_ReplayLevel)
        {
            LevelProxies.Find<PlayLevelServerDataProxy>()?.UpdateServerDataIsReplay(1);
            QuiteLevelCommand.Leave();
            // The old board must be gone before the new one is looked up by the same name.
            KVX.VantorFunction.WaitThread(0.1f, PlayAgain);
            return;
        }
        Forms.ShowUIForms(ProConst.UIForm.PlayReturn_FROMS);
        LevelProxies.Need<PlayReturnDataProxy>().UpdatePlayReturnData(new PlayReturnData { powerCount = LevelProxies.Prepared.power });
    }

    /// <summary>Nothing can end a board once the chapter is closed, which the back key may have done meanwhile.</summary>
    private static void PlayAgain()
    {
        if (LevelProxies.Find<PlayGameDataProxy>() != null) CheckPlayCommand.Retry();
    }
}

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
