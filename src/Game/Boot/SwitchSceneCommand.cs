using Engine;
using LoadingScene;
using QVFW;

namespace Gloabal;

/// <summary>Where a switch of scenes leads, and what is shown on the way.</summary>
public sealed class SwitchSceneData
{
    public string nextSceneName = "";

    /// <summary>Seconds that the loading scene stays at least.</summary>
    public float minShowLoadingTime = 1;

    /// <summary>A template of the loading scene that is shown across the switch.</summary>
    public string loadingSpriteGameObjectName = "";

    /// <summary>The form with a tip that is shown meanwhile; empty for none.</summary>
    public string loadingUIFormName = "";
}

/// <summary>Goes to another scene, or back to the one before.</summary>
public sealed class SwitchSceneCommand : LoggedCommand
{
    public const string SwitchToScene = "SwitchToScene";
    public const string SwitchBackScene = "SwitchBackScene";

    private static readonly PerWorld<SceneObject?> spriteGameObject = new(() => null);

    private static UIManager Forms => UIManager.GetInstance();

    protected override void Run(INotification notification)
    {
        if (notification is { Type: SwitchToScene, Body: SwitchSceneData data })
        {
            if (!World.Current.Scenes.Exists(data.nextSceneName))
            {
                TellWhy(data.nextSceneName);
                return;
            }

            // Asked first: a switch that does not begin must leave the forms of the scene alone.
            if (SceneManager.LoadScene(data.nextSceneName, EndLoading, showLoading: true, data.minShowLoadingTime))
            {
                ShowLoading(data);
            }
        }
        else if (notification.Type == SwitchBackScene && SceneManager.LoadPreScene(showLoading: false, 0))
        {
            Forms.InitUIManager(SceneManager.LoadingScene);
        }
    }

    private static void TellWhy(string missingScene)
    {
        if (missingScene is ProConst.GameScene.SCENE_Competition or ProConst.GameScene.SCENE_Challenge)
            NotOpenYet.Tell();
        else
            World.Current.Content.Tell(new ContentProblem(missingScene + ".scene.xml", 0, "The scene is missing"));
    }

    private static void EndLoading()
    {
        spriteGameObject.Value?.DestroyNow();
        spriteGameObject.Value = null;
        UIButtonExtension.DropTapsOnLoadingScreen();
    }

    private void ShowLoading(SwitchSceneData data)
    {
        var forms = Forms;
        forms.InitUIManager(SceneManager.LoadingScene);

        if (data.loadingSpriteGameObjectName.Length > 0)
        {
            string folder = SceneManager.LoadingScene + @"\Prefabs\";
            spriteGameObject.Value = GameFactory.GetAssetFactory().LoadPrefabResource(folder, data.loadingSpriteGameObjectName);
            spriteGameObject.Value?.KeepAcrossScenes();
        }

        if (data.loadingUIFormName.Length > 0 && forms.ShowUIForms(data.loadingUIFormName) != null)
        {
            string tip = Facade.InstanceProxy<LoadingTipSourceDataProxy>().GetTip();
            (Facade.RetrieveProxy(LoadingDataProxy.NAME) as LoadingDataProxy)
                ?.UpdateLoadingData(new LoadingData { spriteGameObject = spriteGameObject.Value, text = tip });
        }
    }
}
