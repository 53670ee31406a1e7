public abstract partial class ListDataSource<T>
{
    private const float WaitingTime = 1;

    /// <summary>Runs the callback after a second, as if the list had been refreshed.</summary>
    [PublicAPI]
    public void RequestRefreshDataList(Action? onReflushFinished)
    {
        mDataRefreshLeftTime = WaitingTime;
        mOnRefreshFinished = onReflushFinished;
        mIsWaittingRefreshData = true;
    }

    /// <summary>Asks for more rows. There never are any, so the callback doesn't run.</summary>
    [PublicAPI]
    public void RequestLoadMoreDataList(int loadCount, Action? onLoadMoreFinished)
    {
        mLoadMoreCount = loadCount;
        mDataLoadLeftTime = WaitingTime;
        mOnLoadMoreFinished = onLoadMoreFinished;
        mIsWaitLoadingMoreData = true;
    }
}
