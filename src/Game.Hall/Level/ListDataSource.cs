using Engine;

/// <summary>Stands in a scene and holds what one of its lists shows.</summary>
public abstract class ListDataSource<T> : Component where T : class
{
    private const float WaitingTime = 1;

    private Action? mOnRefreshFinished, mOnLoadMoreFinished;
    private float mDataRefreshLeftTime, mDataLoadLeftTime;
    private bool mIsWaittingRefreshData, mIsWaitLoadingMoreData;
    private int mLoadMoreCount = 20;

    public int mTotalDataCount { get; private set; } = 10000;

    public int TotalItemCount => mItemDataList.Count;

    /// <summary>The last request that is still waiting for its result.</summary>
    public int Awaited => mIsWaitLoadingMoreData && mDataLoadLeftTime > 0 && mOnLoadMoreFinished != null ? mLoadMoreCount : 0;

    protected List<T> mItemDataList { get; private set; } = [];

    public void SetDatas(List<T> datas)
    {
        mItemDataList = datas;
        mTotalDataCount = datas.Count;
    }

    public T? GetItemDataByIndex(int index) => mItemDataList.ElementAtOrDefault(index);

    /// <summary>Calls back after a second, as if the list had been refreshed.</summary>
    public void RequestRefreshDataList(Action? onReflushFinished)
    {
        mDataRefreshLeftTime = WaitingTime;
        mOnRefreshFinished = onReflushFinished;
        mIsWaittingRefreshData = true;
    }

    /// <summary>Asks for more. There is never more, so the callback doesn't run.</summary>
    public void RequestLoadMoreDataList(int loadCount, Action? onLoadMoreFinished)
    {
        mLoadMoreCount = loadCount;
        mDataLoadLeftTime = WaitingTime;
        mOnLoadMoreFinished = onLoadMoreFinished;
        mIsWaitLoadingMoreData = true;
    }

    /// <summary>The source of the running scene, looked for once.</summary>
    protected static TSource? Find<TSource>(PerWorld<TSource?> known) where TSource : ListDataSource<T> =>
        known.Value = known.Value.Alive() ?? World.Current.FindAll<TSource>().FirstOrDefault();

    protected override void Tick()
    {
        if (!mIsWaittingRefreshData || (mDataRefreshLeftTime -= World.Time.Delta) > 0) return;
        mIsWaittingRefreshData = false;
        mOnRefreshFinished?.Invoke();
    }
}
