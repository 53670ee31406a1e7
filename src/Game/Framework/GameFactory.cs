using Engine;

namespace QVFW;

/// <summary>Where assets come from.</summary>
public enum ResourceType
{
    Asset = 1,
    Remote = 2,
    Resource = 3,
}

/// <summary>Knows the factory of each kind of assets.</summary>
public static class GameFactory
{
    private static readonly PerWorld<Dictionary<ResourceType, IAssetFactory>> made = new(() => []);

    /// <summary>The game's own content comes with <see cref="ResourceType.Resource"/>; the other kinds have nothing yet.</summary>
    public static IAssetFactory GetAssetFactory(ResourceType type = ResourceType.Resource)
    {
        if (!made.Value.TryGetValue(type, out var factory))
        {
            factory = type switch
            {
                ResourceType.Asset => new LocalAssetFactory(),
                ResourceType.Remote => new RemoteAssetFactory(),
                _ => new ResourceAssetProxyFactory(),
            };
            made.Value.Add(type, factory);
        }

        return factory;
    }

    public static void ReleaseAssetFactory()
    {
        foreach (var factory in made.Value.Values)
            factory.ReleaseAllResource();

        made.Value.Clear();
    }
}
