using Davo3VScene;
using Gloabal;
using static Gloabal.ProConst.GameScene;
using static RareviZudiriMatchScene.ProConst.Notify;
using static RareviZudiriMatchScene.ProConst.NotifyType;

namespace RareviZudiriMatchScene;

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
        if (GuideCommand.GetCurrentGuide() != GuideType.None)
            SendInstanceCommand<Davo3V4GuideCommand>(Davo3V4GuideCommand.CheckGuide);
        else
            GuideCommand.JoinAfterFirstWait(GuideCommand.CheckGuide(GuideType.Sweet));
    }
}
