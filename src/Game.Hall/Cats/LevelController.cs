using ClientDefine.Editor;
using Engine;

/// <summary>Shows all levels of one cat in a list that wraps, each as a <see cref="LevelItem"/>.</summary>
public sealed class LevelController : KVX.SingletonMonoScene<LevelController>
{
    private string catId = "";
    private int level;

    public GridView mLoopListView { get; set; } = null!;

    public List<CatLevelSubData> datas { get; private set; } = [];

    /// <summary>Sets the cat whose levels are shown. To be called before the first frame.</summary>
    public void InitData(string catId, int level)
    {
        this.catId = catId;
        this.level = level;
    }

    public List<CatLevelSubData> LoadData() => GameRule.Cat.GetLevels(catId);

    public void InitView()
    {
        datas = LoadData();
        LevelDataSource.Get().SetDatas(datas);
        mLoopListView.Horizontal = false;
        mLoopListView.Show(datas.Count, OnGetItemByIndex);
    }

    protected override void Started() => InitView();

    private void OnGetItemByIndex(ListRow cell)
    {
        if (LevelDataSource.Get().GetItemDataByIndex(cell.Index) is { } row)
            cell.Get<LevelItem>()!.SetItemData(row, level);
    }
}

/// <summary>Holds the levels that the list in the scene shows.</summary>
public sealed partial class LevelDataSource : ListDataSource<CatLevelSubData>
{
    private static readonly PerWorld<LevelDataSource?> instance = new(() => null);

    public Picture[] spriteObjArray { get; set; } = [];

    public Dictionary<string, Picture> spriteObjDict { get; } = [];

    /// <exception cref="InvalidOperationException">The scene has none.</exception>
    public static LevelDataSource Get() => Find(instance) ?? throw new InvalidOperationException("The scene has no source of levels");

    protected override void Created()
    {
        foreach (var picture in spriteObjArray)
            spriteObjDict[picture.Name] = picture;
    }
}
