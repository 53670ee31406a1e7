using QVFW;
using static Gloabal.ProConst.GameScene;

namespace ShopCompetitionScene;

/// <summary>Opens the main screen with the saved grade, and asks the server for the season.</summary>
public sealed class StartGameCommand : FormCommand
{
    protected override void Run(INotification notification)
    {
        Forms.InitUIManager(SCENE_ShopCompetition);
        GlobalAudioManager.Instance.PlayMusic();
        Forms.ShowUIForms(ProConst.UIForm.ShopCompetitionUIForm);
        var saved = SeasonProxies.Saved;
        var proxy = SeasonProxies.Season;
        proxy.ShowMainView(new ShopCompetitionData { duanwei = saved.duanwei, rankNum = saved.rangNum, curWeekTheme = saved.curWeekTheme });

        // After the record was handed over, so that the server hears up to which week the awards have been dealt with.
        proxy.GetTheme();
    }
}
