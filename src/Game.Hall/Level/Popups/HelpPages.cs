using System.Numerics;
using Engine;
using GameScene;
using static PlayGameResourceAsset;

/// <summary>The help of a level that unlocks a drink.</summary>
public sealed class UnLockZodiziHelpDialog : GameSceneBaseDialog
{
    /// <param name="closeAction">Is not used: the pages close the popup themselves.</param>
    public void InitDialog(Action? closeAction) => World.Templates.Make(Prefab_Path + "HelpScrollView", Object);

    public override void OnReturn() => ClosePopup(DialogManager.UNLOCKZODIZIHELP_POPUP_NAME);
}

/// <summary>A page of the help.</summary>
public sealed class HelpItemData
{
    public string index = "";
    public List<string> tipStrings = [];
    public SceneObject content = null!;
    public SceneObject? tipStringContent;
}

/// <summary>Holds the pages of the help that is open.</summary>
public sealed class HelpDataSource : ListDataSource<HelpItemData>
{
    private static readonly PerWorld<HelpDataSource?> instance = new(() => null);
    private static readonly PerWorld<int> Page = new(() => 0);

    public static HelpDataSource? Get => Find(instance);

    /// <summary>The page that was open when the player closed the help in this level.</summary>
    public static int CurrentIndex { get => Page.Value; set => Page.Value = value; }
}

/// <summary>Further help on a drink's recipe. The game doesn't open it.</summary>
public sealed class HelpDialogController : GameSceneBaseDialog
{
    public void InitDialog(CookingFormulaInfo info) => AudioManager.Instance.PlaySoundAsync(SoundAudioEnum.System_ClickSound);

    public override void OnReturn() => ClosePopup(DialogManager.COOKINGFORMULA_POPUP_NAME);
}

/// <summary>Shows the level's pages of help, one at a time.</summary>
public sealed class HelpController : Component
{
    private const float SwingWay = 10;
    private const float SwingTime = 0.8f;

    private List<HelpItemData> datas = [];

    public ScrollView mLoopListView { get; set; } = null!;

    public Button leftButton { get; set; } = null!;

    public Button rightButton { get; set; } = null!;

    /// <summary>The template of one page.</summary>
    public Template HelpItemPrefab { get; set; } = null!;

    /// <summary>Lists the pages of the present level. A page's name begins with its number in the table.</summary>
    public static List<HelpItemData> LoadData()
    {
        var assets = PlayGameFactory.GetAssetFactory();
        int level = GameController.Instance.GetLevel();
        var table =
            ObjectJson.Read<HelpTipData>(assets.LoadStringResource(ConfigUnLockLevel_Path, ConfigUnLockLevel_HelpTip_File) ?? "{}")!;
        var tips = table.datas.Find(row => row.level == level)?.tipStrings ?? [];
        return [.. assets.LoadAllPrefabResource(PrefabHelpTip_ZodiziUnlock_Path + level).Select(page =>
        {
            var texts = tips.Find(tip => tip.index == page.Name[0] - '0')?.strings ?? [];
            var box = assets.LoadPrefabResource(PrefabHelpTip_ZodiziUnlock_Path, PrefabHelpTip_ZodiziUnlock_File + texts.Count);
            return new HelpItemData { index = page.Name[..1], content = page, tipStrings = texts, tipStringContent = box };
        })];
    }

    /// <summary>Shows the arrows to the sides on which there are more pages.</summary>
    public void UpdateAllButton()
    {
        leftButton.Object.ActiveSelf = mLoopListView.Page > 0;
        rightButton.Object.ActiveSelf = mLoopListView.Page < datas.Count - 1;
    }

    public void OnSnapNearestChanged(int page) => UpdateAllButton();

    /// <summary>Lays all pages side by side and binds the arrows.</summary>
    public void InitView()
    {
        datas = LoadData();
        HelpDataSource.Get?.SetDatas(datas);
        for (int index = 0; index < datas.Count; index++) OnGetItemByIndex(index);
        Layout.Now(mLoopListView.Content);
        mLoopListView.Draggable = datas.Count > 1;
        SetUp(leftButton, OnClickLeftButton, -SwingWay);
        SetUp(rightButton, OnClickRightButton, SwingWay);
    }

    /// <summary>Makes the view of a page; null for one that the level doesn't have.</summary>
    public HelpItem? OnGetItemByIndex(int index)
    {
        if (datas.ElementAtOrDefault(index) is not { } page) return null;
        var view = HelpItemPrefab.Make(mLoopListView.Content).Get<HelpItem>()!;
        view.SetItemData(page, index);
        return view;
    }

    public void OnClickLeftButton() => mLoopListView.Page--;

    public void OnClickRightButton() => mLoopListView.Page++;

    protected override void Started()
    {
        InitView();
        mLoopListView.GoToPage(HelpDataSource.CurrentIndex);
        mLoopListView.PageChanged.Add(OnSnapNearestChanged);
        UpdateAllButton();
    }

    private static void SetUp(Button button, Action turn, float swing)
    {
        button.AddClickMethod(turn);
        var arrow = button.Object.Need("Image");
        arrow.MoveXTo(arrow.LocalPosition.X + swing, SwingTime).Ease(Ease.OutQuad).Loop(mode: LoopMode.PingPong);
    }
}

/// <summary>Shows one page and writes the text on its blackboard.</summary>
public sealed class HelpItem : Component
{
    private static readonly Vector2 TipPlace = new(43, -100);

    private int currentIndex;

    public void SetItemData(HelpItemData data, int index)
    {
        var page = data.content;
        page.Name = $"{index + 1}";
        page.SetParent(Object.Need("obj"), keepPlace: false);
        Init(data, index);
        page.Need<Button>("blackboard/Button").AddClickMethod(OnClickCloseButton, system: false, SoundAudioEnum.Dialog_CloseSound);
        if (data.tipStringContent is not { } box) return;
        var place = page.Need("blackboard/Tip");
        place.Rect!.Offset = TipPlace;
        box.SetParent(place, keepPlace: false);
        foreach (var (k, tip) in data.tipStrings.Index())
            if (tip.Length > 0) box.Need<Text>($"Tip{k + 1}/Text").Text = tip;
    }

    /// <summary>Gives a page its data and number.</summary>
    public void Init(HelpItemData data, int index)
    {
        currentIndex = index;
        data.content.Need<Text>("blackboard/Text").Text = "提示 " + Common.DigitalUppercase(index + 1);
    }

    // Closes the help, and remembers its page for this level.
    private void OnClickCloseButton()
    {
        HelpDataSource.CurrentIndex = currentIndex;
        GameSceneBaseDialog.ClosePopup(DialogManager.UNLOCKZODIZIHELP_POPUP_NAME);
    }
}

namespace GameScene
{
    [Serializable]
    public class HelpTipData
    {
        public List<HelpTipInfo> datas = [];
    }

    [Serializable]
    public class HelpTipInfo
    {
        public int level;
        public List<HelpTipString> tipStrings = [];
    }

    /// <summary>Up to three texts for one page of the help.</summary>
    [Serializable]
    public class HelpTipString
    {
        public int index;
        public List<string> strings = [];
    }
}
