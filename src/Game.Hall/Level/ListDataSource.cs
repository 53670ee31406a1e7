using Engine;

/// <summary>Holds the data that one of the scene's lists shows.</summary>
public abstract partial class ListDataSource<T> : Component where T : class
{
    private Action? mOnRefreshFinished, mOnLoadMoreFinished;
    private float mDataRefreshLeftTime, mDataLoadLeftTime;
    private bool mIsWaittingRefreshData, mIsWaitLoadingMoreData;
    private int mLoadMoreCount = 20;

    public int mTotalDataCount { get; private set; } = 10000;

    public int TotalItemCount => mItemDataList.Count;

    /// <summary>How many rows the last request for more has asked for, while it is still open.</summary>
    public int Awaited => mIsWaitLoadingMoreData && mDataLoadLeftTime > 0 && mOnLoadMoreFinished != null ? mLoadMoreCount : 0;

    protected List<T> mItemDataList { get; private set; } = [];

    public void SetDatas(List<T> datas)
    {
        mItemDataList = datas;
        mTotalDataCount = datas.Count;
    }

    public T? GetItemDataByIndex(int index) => mItemDataList.ElementAtOrDefault(index);

    /// <summary>The data source of the present scene. It is searched for once.</summary>
    protected static TSource? Find<TSource>(PerWorld<TSource?> known) where TSource : ListDataSource<T> =>
        known.Value = known.Value.Alive() ?? World.Current.FindAll<TSource>().FirstOrDefault();

    protected override void Tick()
    {
        if (!mIsWaittingRefreshData || (mDataRefreshLeftTime -= World.Time.Delta) > 0)
            return;

        mIsWaittingRefreshData = false;
        mOnRefreshFinished?.Invoke();
    }
}
