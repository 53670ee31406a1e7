using Gloabal;

namespace KVX.Rule;

/// <summary>Something to draw, with its weight.</summary>
public class TempItemData
{
    public GoodsBigType goodsType;
    public string goodsId = "";
    public int count;

    /// <summary>The weight: the higher, the more likely it is drawn.</summary>
    public int power;
}
