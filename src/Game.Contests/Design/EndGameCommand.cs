using CookingScene;
using Gloabal;
using static Gloabal.ProConst.GameScene;
using static Gloabal.ProConst.Notify;

namespace RareviZudiriMatchScene;

/// <summary>Leaves for the hub, or for the kitchen of the contest in the body.</summary>
public sealed class EndGameCommand : DesignCommand
{
    private const string Held = "上一份作品的照片正被别的程序占用\n关掉看图的程序，再来设计吧";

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
        // The photo of another contest must not be taken for this one's.
        if (!DesignUpload.ClearDesignInfo())
        {
            RareviZudiriMatchDataProxy.ShowBox(Held);
            return;
        }

        var cooking = Facade.InstanceProxy<CookingProxy>();
        var run = cooking.data;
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

        Contest.archiveProxy.SaveSlectMatchItem(match, addJoinNums: true);
        Leave(run.sceneName);
    }

    private void Leave(string scene) => SendCommand(COMMAND_SwitchScene, new SwitchSceneData
    {
        nextSceneName = scene,
        minShowLoadingTime = 3,
        loadingUIFormName = LoadingScene.ProConst.UIForm.Loading_Form,
    }, SwitchSceneCommand.SwitchToScene);
}
