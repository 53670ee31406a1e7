namespace Review;

public abstract partial class NewGoodsDialog
{
    [PublicAPI]
    public void SetRefresh(Refresh callback) => refresh = callback;
}
