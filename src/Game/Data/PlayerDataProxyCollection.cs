using Gloabal;

namespace KVX.Rule;

/// <summary>The log of save checksums, which is needed before anything else is read.</summary>
public static class PlayerDataProxyCollection
{
    public static PlayerDataSourceProxy DataSourceCRCProxy => GetFacade().InstanceProxy<PlayerDataSourceProxy>();

    public static Facade GetFacade() => Facade.GetInstance();
}

/// <summary>Something to draw, with its weight.</summary>
public class TempItemData
{
    public GoodsBigType goodsType;
    public string goodsId = "";
    public int count;
    public int power;
}
