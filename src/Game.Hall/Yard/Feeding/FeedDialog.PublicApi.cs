namespace Review;

public sealed partial class FeedDialog
{
    /// <summary>Sets what runs when food was taken from the bag.</summary>
    [PublicAPI]
    public void SetCallBuy(CallFeed callback) => fed = callback;
}
