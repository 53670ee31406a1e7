namespace Review;

public sealed partial class LocalAdDialog
{
    [PublicAPI]
    public void SetOnLocalAdComplete(CallLocalAdComplete callback) => completed = callback;

    [PublicAPI]
    public void SetOnLocalAdSkip(CallLocalAdSkip callback) => skipped = callback;
}
