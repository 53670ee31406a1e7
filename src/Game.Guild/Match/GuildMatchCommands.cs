using Gloabal;
using QVFW;

namespace Dialog3D;

/// <summary>Opens the screen of the guild match.</summary>
public sealed class OpenGuildActiveCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        if (!UIManager.GetInstance().HasUI(Define.UIName.GuildActiveUIForm))
            SendInstanceCommand<ShowDialogCommand>(Define.UIName.GuildActiveUIForm);
    }
}

/// <summary>Opens the bar over a running play.</summary>
public sealed class OpenGuildMatchSettingCmd : BaseCommand
{
    public override void Execute(INotification notification)
    {
        if (!UIManager.GetInstance().HasUI(Define.UIName.GuildMatchPauseUIForm))
            SendInstanceCommand<ShowDialogCommand>(Define.UIName.GuildMatchPauseUIForm);
    }
}

/// <summary>Offers a play beyond the free ones.</summary>
public sealed class OpenGuildActivePayCmd : BaseCommand
{
    public override void Execute(INotification notification) => SendInstanceCommand<ShowDialogCommand>(Define.UIName.GuildActivePayUIForm);
}

/// <summary>Fetches the player's team and then the ranking, and checks whether the player can buy something in the guild shop.</summary>
public sealed class GuildMatchCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        if (notification.Body != null)
            return;

        var match = Facade.InstanceProxy<GuildMatchProxy>();
        match.UpLoadData(0, 0, _ => match.GuileActiveRank(result =>
        {
            if (result < 1)
            {
                SendNotification(GuildActiveMediator.LoadFailed);
                return;
            }

            SendNotification(Define.Notify.Guild_ActiveRank, match.GuildMatch_Data.rankResponse!.STE);
            if (match.IsOver)
                SendCommand(Define.Notify.Guild_ActiveRankPlayer);
        }));
        SendNotification(Define.Notify.Guild_ActiveShopRedDot, match.CheckShopRedDot());
    }
}

/// <summary>Looks whether a guild match runs, and who of the guild takes part.</summary>
public sealed class GuildCheckActiveCmd : BaseCommand
{
    public override void Execute(INotification notification) =>
        QVFW.Log.ShowDebugLog("查看是否有公会活动", DebugLevel.Info, GetType());

    public void CheckActives()
    {
        var match = Facade.InstanceProxy<GuildMatchProxy>();
        match.GetGuildActives(begin =>
        {
            if (begin <= 1)
                return;

            SendNotification(Define.Notify.Guild_ActiveCheck);
            match.GetJoinNums(members => SendNotification(Define.Notify.Guild_ActiveJoinNum, members));
        });
    }
}

/// <summary>Goes back from the match to the hub.</summary>
public sealed class LeaveGuildMatchCmd : BaseCommand
{
    public override void Execute(INotification notification)
    {
        if (UIManager.GetInstance().CurrentScene != ProConst.GameScene.SCENE_GuildMatch)
            return;

        var hub = new SwitchSceneData
        {
            nextSceneName = ProConst.GameScene.SCENE_YARD,
            loadingUIFormName = LoadingScene.ProConst.UIForm.Loading_Form,
            minShowLoadingTime = 0,
        };
        SendDisposableCommand<SwitchSceneCommand>(hub, SwitchSceneCommand.SwitchToScene);
        ResqusetTool.Instance.RequestOpenPage(ProConst.GameScene.SCENE_GuildMatch, false);
    }
}
