using Engine;

namespace KVX.ISP;

/// <summary>Lists cats with their templates and coats in two resolutions. Cats that are coloured by their models need no entry.</summary>
public sealed class ModuleDisplay : SingletonMonoScene<ModuleDisplay>
{
    [NotASetting]
    public ISPCatPrefab[] catPrefabArray { get; set; } = [];

    /// <summary>Null for a cat that is not listed.</summary>
    [PublicAPI]
    public Picture? TextureOf(string catId, bool isHighResolution) =>
        Array.Find(catPrefabArray, cat => cat.id == catId) is not { } entry ? null
        : isHighResolution ? entry.textrue
        : entry.textrue_low;

    public sealed class ISPCatPrefab
    {
        public string id = "";
        public SceneObject? prefab;
        public Picture? textrue;
        public Picture? textrue_low;
    }
}
