using Engine;

namespace QVFW;

/// <summary>
/// Makes the canvas with its layers, finds out for each scene which forms it has, and makes a form when it is first opened.
/// </summary>
public sealed partial class UIManager
{
    private const string PrefabTable = "Prefab";
    private const string UsualFolder = "Prefabs";

    private static readonly PerWorld<UIManager?> knownManager = new(() => null);

    /// <summary>The templates of the dialogs, which open in all scenes.</summary>
    private Dictionary<string, string> dialogs = [];
    private string lastScene = "";

    private static AudioMgr SoundSettings => AudioMgr.GetInstance();

    public static UIManager Instance => GetInstance();

    /// <summary>
    /// The templates of the current scene's forms: those that its table names, and those in its usual folder, which need no entry.
    /// </summary>
    public Dictionary<string, string> PrefabPaths { get; private set; } = [];

    public string CurrentScene { get; private set; } = "";

    /// <summary>The content folder of a game that runs inside the current scene; its forms are found too.</summary>
    [NotASetting]
    public string GuestScene
    {
        get;
        set
        {
            field = value;
            ReadTables();
        }
    } = "";

    public string LastScene => lastScene.Length > 0 ? lastScene : CurrentScene;

    [NotASetting]
    public Canvas UICanvas { get; set; } = null!;

    [NotASetting]
    public SceneObject PopUpTrans { get; set; } = null!;

    public static UIManager GetInstance() => knownManager.Value.Alive() ?? Make();

    private static UIManager Make()
    {
        var made = new UIManager();
        knownManager.Value = made;
        new SceneObject("_UIManager").Add(made);
        return made;
    }

    protected override void Created()
    {
        var canvas = GameFactory.GetAssetFactory().LoadPrefabResource("", SysDefine.SYS_PATH_CANVAS, isCache: false)
            ?? throw new InvalidOperationException("The content lacks the template " + SysDefine.SYS_PATH_CANVAS);
        canvas.Name = SysDefine.SYS_PATH_CANVAS;
        canvas.KeepAcrossScenes();
        UICanvas = canvas.Get<Canvas>()!;
        PopUpTrans = LayerOf(UIFormType.PopUp);
        Object.SetParent(canvas.FindDeep(SysDefine.SYS_SCRIPTMANAGER_NODE), keepPlace: false);
    }

    private SceneObject LayerOf(UIFormType type) => UICanvas.Object.FindDeep(type.ToString())!;

    /// <summary>Makes ready for a scene: the forms of the last one go, the tables of this one come.</summary>
    public void InitUIManager(string gameScene)
    {
        Log.Info("--InitUIManager--");
        EndForms();
        UIMaskMgr.GetInstance().CancelMaskWindow();
        LauguageMgr.GetInstance().UnInitLauguageMgr();
        SoundSettings.UnInitAudioMgr();

        var assets = GameFactory.GetAssetFactory();
        assets.ReleaseAllPrefabs();
        assets.ReleaseAllSprites();

        if (gameScene != SceneManager.LoadingScene && CurrentScene != SceneManager.LoadingScene)
            lastScene = CurrentScene;

        CurrentScene = gameScene;
        ReadTables();
        LauguageMgr.GetInstance().InitLauguageMgr(gameScene);
        SoundSettings.InitAudioMgr(gameScene);
    }

    /// <summary>
    /// Ends all forms, also those that open at the end of others, as after a box with rewards. Nobody could close them in the next scene.
    /// </summary>
    private void EndForms()
    {
        // Forms may open each other without end.
        const int LongestChain = 8;
        for (int round = 0; round < LongestChain && loaded.Count > 0; round++)
        {
            foreach (var form in loaded.Values.ToArray())
                form.Object.DestroyNow();

            ForgetDestroyed();
        }

        loaded.Clear();
        shown.Clear();
        popups.Clear();
        alone.Clear();
    }

    /// <summary>
    /// Finds the forms that can be opened: those of this scene, the dialogs, and the hub's pages, such as those of cats and dishes. Where
    /// forms have the same name, the hub's is the last choice.
    /// </summary>
    private void ReadTables()
    {
        string folder = CurrentScene + SysDefine.SYS_PATH_SPLIT + SysDefine.SYS_PATH_CONFIG;
        PrefabPaths = ReadTable(folder + SysDefine.SYS_PATH_PREFAB_CONFIG_INFO, folder + PrefabTable);
        dialogs = ReadTable(SysDefine.SYS_PATH_DIALOG + SysDefine.SYS_PATH_CONFIG + PrefabTable);
        foreach (string name in FormsIn(CurrentScene).Except(dialogs.Keys))
            PrefabPaths.TryAdd(name, $"{UsualFolder}/{name}");
        foreach (string name in FormsIn(SysDefine.SYS_PATH_DIALOG))
            dialogs.TryAdd(name, $"{UsualFolder}/{name}");

        foreach (string scene in (string[])[GuestScene, Gloabal.ProConst.GameScene.SCENE_YARD])
        {
            foreach (string name in FormsIn(scene).Except(dialogs.Keys))
                PrefabPaths.TryAdd(name, $"{scene}/{UsualFolder}/{name}");
        }
    }

    private static IEnumerable<string> FormsIn(string scene) => scene.Length == 0 ? []
        : Engine.World.Current.Content.List($"{scene}/{UsualFolder}", ContentKind.Template)
            .Select(path => path[(path.LastIndexOf('/') + 1)..]);

    private static Dictionary<string, string> ReadTable(params string[] paths)
    {
        var content = Engine.World.Current.Content;
        var config = new ConfigManagerByJson();
        if (paths.FirstOrDefault(path => content.Find(path, ContentKind.Text) != null) is { } found)
            config.Load(found);

        return new Dictionary<string, string>(config.AppSetting, StringComparer.OrdinalIgnoreCase);
    }

    private BaseUIForm? LoadUIForm(string name)
    {
        if (GetForm(name) is { } known)
            return known;

        if (MakeInstance(name) is not { } made)
        {
            Log.Warn("_TraCanvasTransfrom==null Or goCloneUIPrefabs==null!! ,Plese Check!, 参数uiFormName=" + name);
            Log.Error("出现不可以预估的错误，请检查，参数 uiFormName=" + name);
            return null;
        }

        if (made.Get<BaseUIForm>() is not { } form)
        {
            Log.Error("baseUiForm==null! ,请先确认窗体预设对象上是否加载了baseUIForm的子类脚本！ 参数 uiFormName=" + name);
            made.DestroyNow();
            return null;
        }

        form.FormName = name;
        var type = form.CurrentUIType.UIForms_Type;
        made.SetParent(type == UIFormType.PopUp ? PopUpTrans : LayerOf(type), keepPlace: false);
        made.ActiveSelf = false;
        loaded[name] = form;
        return form;
    }

    private SceneObject? MakeInstance(string name)
    {
        if (PathOf(name) is not { } path)
            return null;

        var made = GameFactory.GetAssetFactory().LoadPrefabResource("", path, isCache: false);
        if (made == null)
            World.Content.Tell(new ContentProblem(path.Replace('\\', '/') + ".xml", 0, "The form is missing"));
        else if (path == PrefabPaths.GetValueOrDefault(name))
            Log.ShowDebugLog($"已经载入路径[{path}]上的Asset", DebugLevel.Info, GetType());

        return made;
    }

    /// <summary>
    /// Where a form's template lies: in the scene's folder or at the top, as the scene's table says, or among the dialogs.
    /// </summary>
    private string? PathOf(string name)
    {
        if (PrefabPaths.GetValueOrDefault(name) is { Length: > 0 } path)
        {
            string own = CurrentScene + SysDefine.SYS_PATH_SPLIT + path;
            return World.Templates.Exists(own) ? own : path;
        }

        return dialogs.GetValueOrDefault(name) is { Length: > 0 } dialog ? SysDefine.SYS_PATH_DIALOG + dialog : null;
    }

    /// <summary>Whether the tables of this scene or of the dialogs name such a form.</summary>
    public bool KnowsForm(string uiFormName) => PathOf(uiFormName) != null;

    /// <summary>Whether such a form can be opened: a table may name one whose template is missing.</summary>
    public bool CanShow(string name) => PathOf(name) is { } path && World.Templates.Exists(path);

    /// <summary>Puts another camera before the canvas, in place of the old one.</summary>
    public Camera? ReplaceCamera(string pNewCameraPathname)
    {
        if (MakeInstance(pNewCameraPathname) is not { } made)
            return null;

        var old = UICanvas.Object.GetAllBelow<Camera>(hidden: false).FirstOrDefault();
        made.Name = pNewCameraPathname;
        made.SetParent(UICanvas.Object, keepPlace: false);
        var camera = made.Get<Camera>();

        if (old != null)
        {
            made.LocalPosition = old.Object.LocalPosition;
            made.LocalScale = old.Object.LocalScale;
        }

        UICanvas.Camera = camera;
        made.ActiveSelf = true;

        if (camera != null)
            UIMaskMgr.GetInstance().Follow(camera);

        old?.Object.Destroy();
        return camera;
    }
}
