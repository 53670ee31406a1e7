using Gloabal;

namespace KVX.Rule;

/// <summary>Something to draw, with its weight.</summary>
public class TempItemData
{
    public GoodsBigType goodsType;
    public string goodsId = "";
    public int count;
    public int power;
}
