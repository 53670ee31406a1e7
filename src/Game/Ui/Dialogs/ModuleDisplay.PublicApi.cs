using Engine;

namespace KVX.ISP;

public sealed partial class ModuleDisplay
{
    /// <summary>Null for a cat that is not listed.</summary>
    [PublicAPI]
    public Picture? TextureOf(string catId, bool isHighResolution) =>
        Array.Find(catPrefabArray, cat => cat.id == catId) is not { } entry ? null
        : isHighResolution ? entry.textrue
        : entry.textrue_low;
}
