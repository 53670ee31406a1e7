using Dialog3D;
using Gloabal;

namespace KVX.Rule;

public static partial class Yard
{
    private const int UnitOfOneCat = 450;

    /// <summary>Seconds that one unit of food lasts. More cats eat faster.</summary>
    public static int catConsumeUnit =>
        ProxyCollection.bagProxy.data!.ownedCat.datas.Count is > 0 and var cats ? Math.Max(1, UnitOfOneCat / cats) : 1;
}
