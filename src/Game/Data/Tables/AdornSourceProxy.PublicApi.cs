namespace Gloabal;

public partial class AdornSourceProxy
{
    private const int UsualType = 1;

    private static BagProxy Bag => ProxyCollection.bagProxy;

    /// <summary>Gives the player one of each decoration that everybody has.</summary>
    [PublicAPI]
    public void BuyDefaultAdorn()
    {
        foreach (var row in data.datas.Where(row => row.type == UsualType))
        {
            Bag.AddCount(GoodsBigType.Adorn, row.id, 1, isAutoSave: false);
        }

        Bag.Save(GoodsBigType.Adorn);
    }
}
