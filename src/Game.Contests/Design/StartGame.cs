using CookingScene;
using Davo3VScene;
using Engine;
using Gloabal;
using QVFW;
using static Gloabal.ProConst.GameScene;
using static Gloabal.ProConst.Notify;
using static RareviZudiriMatchScene.ProConst.Notify;
using static RareviZudiriMatchScene.ProConst.NotifyType;

namespace RareviZudiriMatchScene;

/// <summary>The entry of the design contest's scene, whose commands and proxies are there as long as it is.</summary>
public sealed class StartGame() : SceneEntry(Commands, Proxies)
{
    private static readonly (string Name, Func<ICommand> Make)[] Commands =
    [
        (COMMAND_StartupGame, () => new StartupCommand()),
        (COMMAND_SwitchScene, () => new SwitchSceneCommand()),
        (COMMAND_StartGame, () => new StartGameCommand()),
        (COMMAND_EndGame, () => new EndGameCommand()),
        (COMMAND_ShowZodiziVote, () => new OpenVoteCommand()),
        (COMMAND_ShowMatchResult, () => new OpenResultCommand()),
        (COMMAND_ShowAwdDialog, () => new OpenAwdDialogCommand()),
    ];

    private static readonly (string Name, Func<IProxy> Make)[] Proxies =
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

/// <summary>Opens the main screen, and sends the design that the player comes back with from the kitchen.</summary>
public sealed class StartGameCommand : DesignCommand
{
    protected override void Run(INotification notification)
    {
        ResqusetTool.Instance.RequestOpenPage(SCENE_RareviZudiriMatch, true);
        Forms.InitUIManager(SCENE_RareviZudiriMatch);
        Forms.ShowUIForms(ProConst.UIForm.RareviZudiriMainUIForm);
        var data = Contest.data;
        var archive = Contest.archiveProxy;
        data.designerScore = archive.GetDesignerScore();
        Contest.UpLoadDesginInfo(archive.RareviZudiriMatch_Archive.curSelectMatch);
        SendNotification(COMMAND_ShowDesignMain, data);
        SendNotification(COMMAND_ShowDesignMain, data, COMMAND_UpdateDesignScore);
        SendNotification(COMMAND_ShowDesignMain, null, COMMAND_UpdateVoteBtnRedDot);
        FollowGuide();
    }

    /// <summary>Other guides point at the hub, and have to wait for it.</summary>
    private void FollowGuide()
    {
        if (GuideCommand.GetCurrentGuide() != GuideType.None) SendInstanceCommand<Davo3V4GuideCommand>(Davo3V4GuideCommand.CheckGuide);
        else GuideCommand.JoinAfterFirstWait(GuideCommand.CheckGuide(GuideType.Sweet));
    }
}

/// <summary>Leaves for the hub, or for the kitchen of the contest in the body.</summary>
public sealed class EndGameCommand : DesignCommand
{
    private static readonly Dictionary<string, string> kitchens = new()
    {
        ["2"] = "cooking_Fried", ["3"] = "cooking_baking", ["4"] = "cooking_Popsicle", ["5"] = "cooking_Icecream",
    };

    protected override void Run(INotification notification)
    {
        if (notification.Body is DesignMatch match)
        {
            Cook(match);
            return;
        }
        Leave(SCENE_YARD);
        ResqusetTool.Instance.RequestOpenPage(SCENE_RareviZudiriMatch, false);
    }

    private void Cook(DesignMatch match)
    {
        var cooking = Facade.InstanceProxy<CookingProxy>();
        var run = cooking.data!;
        run.cookTimestamp = KVX.Rule.Time.currentStamp;
        run.gameState = GameState.Playing;
        run.win = false;
        run.type = CookingType.Challenge;
        run.comment = match.mathcName ?? "";
        run.designTheme = match.mathcName ?? "";
        run.tips = match.matchTip ?? "";
        run.sceneName = kitchens.GetValueOrDefault(match.maketype ?? "", "cooking_zodizi");
        // What was to be shared is lost if the settlement refused it.
        run.onShare = -1;
        cooking.Save();
        // The photo of another contest must not be taken for this one's.
        Contest.ClearDesignInfo();
        Contest.archiveProxy.SaveSlectMatchItem(match, true);
        Leave(run.sceneName);
    }

    private void Leave(string scene) => SendCommand(COMMAND_SwitchScene, new SwitchSceneData
    {
        nextSceneName = scene,
        minShowLoadingTime = 3,
        loadingUIFormName = LoadingScene.ProConst.UIForm.Loading_Form,
    }, SwitchSceneCommand.SwitchToScene);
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
            if (notification.Type == COMMAND_ZodiziVoteMain) Forms.ShowUIForms(ProConst.UIForm.ZodiziVoteUIForm);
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
        {
            SendNotification(COMMAND_ShowMatchResult, Contest.data, notification.Type);
        }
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
