public sealed partial class CoinPile
{
    [PublicAPI]
    public void SetCoinOn()
    {
        if (CoinCountNum > 0)
            ReceiveCoin(true);
    }

    [PublicAPI]
    public long UpdateBox(long count)
    {
        TakeFromTable(count);
        return count;
    }
}
