using Engine;

/// <summary>An item of the bar, and how many of it the player has.</summary>
public sealed class PropertyItemData
{
    public int mId;

    /// <summary>The name of its picture.</summary>
    public string mIcon = "";

    public int count;

    /// <summary>Keeps an item from being picked. Nothing sets it.</summary>
    public bool isSelected;

    /// <summary>Those that the player has only for some hours. They are used first.</summary>
    public int limiteCount;

    public bool IsInStock => count > 0 || limiteCount > 0;
}

/// <summary>Holds what the bar of items shows.</summary>
public sealed class PropertyDataSource : Component
{
    private const float WaitingTime = 1;

    private static readonly PerWorld<PropertyDataSource?> instance = new(() => null);

    private readonly Dictionary<string, Picture?> spriteObjDict = [];
    private Action? mOnRefreshFinished, mOnLoadMoreFinished;
    private float mDataRefreshLeftTime, mDataLoadLeftTime;
    private bool mIsWaittingRefreshData, mIsWaitLoadingMoreData;
    private int mLoadMoreCount = 20;
    private List<PropertyItemData> mItemDataList = [];

    public static PropertyDataSource? Get => instance.Value = instance.Value.Alive() ?? World.Current.FindAll<PropertyDataSource>().FirstOrDefault();

    /// <summary>The items' pictures. The last part of each path is the item's id.</summary>
    public string[] spriteObjArray { get; set; } = [];

    public int mTotalDataCount { get; private set; } = 10000;

    public int TotalItemCount => mItemDataList.Count;

    /// <summary>What was last asked for and has not come yet.</summary>
    public int Awaited => mIsWaitLoadingMoreData && mDataLoadLeftTime > 0 && mOnLoadMoreFinished != null ? mLoadMoreCount : 0;

    public void SetDatas(List<PropertyItemData> datas) => (mItemDataList, mTotalDataCount) = (datas, datas.Count);

    public PropertyItemData? GetItemDataByIndex(int index) => mItemDataList.ElementAtOrDefault(index);

    public PropertyItemData? GetItemDataById(int itemId) => mItemDataList.Find(item => item.mId == itemId);

    public Picture? GetSpriteByName(string spriteName) => spriteObjDict.GetValueOrDefault(spriteName);

    /// <summary>Tells in a second that the list is up to date.</summary>
    public void RequestRefreshDataList(Action? onReflushFinished) =>
        (mDataRefreshLeftTime, mOnRefreshFinished, mIsWaittingRefreshData) = (WaitingTime, onReflushFinished, true);

    /// <summary>Asks for more items. There are never more, so nobody is told.</summary>
    public void RequestLoadMoreDataList(int loadCount, Action? onLoadMoreFinished) =>
        (mLoadMoreCount, mDataLoadLeftTime, mOnLoadMoreFinished, mIsWaitLoadingMoreData) = (loadCount, WaitingTime, onLoadMoreFinished, true);

    protected override void Created()
    {
        foreach (string path in spriteObjArray) spriteObjDict[path[(path.LastIndexOf('/') + 1)..]] = World.Pictures.Find(path);
    }

    protected override void Tick()
    {
        if (!mIsWaittingRefreshData || (mDataRefreshLeftTime -= World.Time.Delta) > 0) return;
        mIsWaittingRefreshData = false;
        mOnRefreshFinished?.Invoke();
    }
}

/// <summary>Stands on items that do nothing by themselves.</summary>
public sealed class PropertyMothod : Component;
