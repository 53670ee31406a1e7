using Engine;
using GameScene;
using static PlayGameResourceAsset;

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
        var table = LevelTable.Read<HelpTipData>(ConfigUnLockLevel_HelpTip_File, ConfigUnLockLevel_Path);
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
        for (int index = 0; index < datas.Count; index++)
            OnGetItemByIndex(index);

        Layout.Now(mLoopListView.Content);
        mLoopListView.Draggable = datas.Count > 1;
        SetUp(leftButton, OnClickLeftButton, -SwingWay);
        SetUp(rightButton, OnClickRightButton, SwingWay);
    }

    /// <summary>Makes the view of a page; null for one that the level doesn't have.</summary>
    public HelpItem? OnGetItemByIndex(int index)
    {
        if (datas.ElementAtOrDefault(index) is not { } page)
            return null;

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
        /// <summary>The number with which the name of the page begins, from 1 on.</summary>
        public int index;
        public List<string> strings = [];
    }
}
