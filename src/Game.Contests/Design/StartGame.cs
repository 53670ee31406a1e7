using Gloabal;
using QVFW;
using static Gloabal.ProConst.Notify;
using static RareviZudiriMatchScene.ProConst.Notify;
using static RareviZudiriMatchScene.ProConst.NotifyType;

namespace RareviZudiriMatchScene;

/// <summary>The entry of the design contest's scene, whose commands and proxies are there as long as it is.</summary>
public sealed class StartGame() : SceneEntry(commands, proxies)
{
    private static readonly (string Name, Func<ICommand> Make)[] commands =
    [
        (COMMAND_StartupGame, () => new StartupCommand()),
        (COMMAND_SwitchScene, () => new SwitchSceneCommand()),
        (COMMAND_StartGame, () => new StartGameCommand()),
        (COMMAND_EndGame, () => new EndGameCommand()),
        (COMMAND_ShowZodiziVote, () => new OpenVoteCommand()),
        (COMMAND_ShowMatchResult, () => new OpenResultCommand()),
        (COMMAND_ShowAwdDialog, () => new OpenAwdDialogCommand()),
    ];

    private static readonly (string Name, Func<IProxy> Make)[] proxies =
    [
        (RareviZudiriMatchDataProxy.NAME,
            () => new RareviZudiriMatchDataProxy(RareviZudiriMatchDataProxy.NAME, new RareviZudiriMatchData())),
        (RareviZudiriMatchArchiveProxy.NAME, () => RareviZudiriMatchArchiveProxy.Current =
            new RareviZudiriMatchArchiveProxy(RareviZudiriMatchArchiveProxy.NAME, new RareviZudiriMatchArchive())),
    ];

    protected override void Started()
    {
        Facade.SendCommand(COMMAND_StartupGame);
        Facade.SendCommand(COMMAND_StartGame);
        GlobalAudioManager.Instance.PlayMusic();
    }

    protected override void Destroyed()
    {
        UnRegisterCommand();
        UnRegisterProxy();
    }
}

/// <summary>A command of the contest.</summary>
public abstract class DesignCommand : FormCommand
{
    protected RareviZudiriMatchDataProxy Contest => (RareviZudiriMatchDataProxy)Facade.RetrieveProxy(RareviZudiriMatchDataProxy.NAME)!;
}

/// <summary>Asks for designs to vote on; with them in the body it shows them.</summary>
public sealed class OpenVoteCommand : DesignCommand
{
    protected override void Run(INotification notification)
    {
        if (notification.Type == COMMAND_CloseVote)
        {
            Forms.CloseUIForms(ProConst.UIForm.ZodiziVoteUIForm, isDestroy: true);
        }
        else if (notification.Body == null)
        {
            Contest.GetVoteInfo(isUpdate: notification.Type == COMMAND_UpdateVoteMain);
        }
        else
        {
            if (notification.Type == COMMAND_ZodiziVoteMain)
                Forms.ShowUIForms(ProConst.UIForm.ZodiziVoteUIForm);

            SendNotification(COMMAND_ShowZodiziVote, notification.Body as RareviZudiriMatchData, COMMAND_ZodiziVoteMain);
        }
    }
}

public sealed class OpenResultCommand : DesignCommand
{
    protected override void Run(INotification notification)
    {
        Forms.ShowUIForms(ProConst.UIForm.MatchResultUIForm);
        if (notification is { Name: COMMAND_ShowMatchResult, Type: COMMAND_UpdateResult or COMMAND_UpdateGetReward })
            SendNotification(COMMAND_ShowMatchResult, Contest.data, notification.Type);
    }
}

public sealed class OpenAwdDialogCommand : DesignCommand
{
    protected override void Run(INotification notification)
    {
        Forms.ShowUIForms(ProConst.UIForm.AwdDialogUIForm);
        SendNotification(COMMAND_ShowAwdDialog, notification.Body as DesignMatch);
    }
}

/// <summary>The ranking of the designers is one of the town's leaderboards.</summary>
public sealed class OpenRankListCommand : DesignCommand
{
    protected override void Run(INotification notification) { }
}
