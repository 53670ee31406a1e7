using Gloabal;

namespace KVX.Rule;

/// <summary>The log of save checksums, which is needed before anything else is read.</summary>
public static class PlayerDataProxyCollection
{
    public static PlayerDataSourceProxy DataSourceCRCProxy => GetFacade().InstanceProxy<PlayerDataSourceProxy>();

    public static Facade GetFacade() => Facade.GetInstance();
}
