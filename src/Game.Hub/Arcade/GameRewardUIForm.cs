using Dialog3D;
using Engine;
using QVFW;
using Zodizi;

namespace Davo3VScene;

/// <summary>All rewards of the selected mini-game.</summary>
public sealed class GameRewardUIForm : BaseDialog<GameRewardUIFormMediator>
{
    public SceneObject rewardList { get; set; } = null!;

    public Button btn_close { get; set; } = null!;
}

public sealed class GameRewardUIFormMediator : BaseDialogMediator<GameRewardUIForm>
{
    private readonly GameRewardScrollAdapter rewards = new();

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.GameReward_Init] = told => rewards.Show((GameRewardViewData)told.Body!),
    };

    public override void OnRegister()
    {
        base.OnRegister();
        GameRewardInitCommand.RegisterBoth();
        view.AddListAdapter(view.rewardList, rewards);
        view.AddClickEvent(view.btn_close, Dismiss, SoundAudio3DEnum.Dialog_Close);
        SendCommand(Define.Notify.GameReward_Init);
    }
}
