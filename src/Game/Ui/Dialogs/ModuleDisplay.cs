using Engine;

namespace KVX.ISP;

/// <summary>Lists cats with their templates and coats in two resolutions. Cats that are coloured by their models need no entry.</summary>
[PublicAPI]
public sealed class ModuleDisplay : SingletonMonoScene<ModuleDisplay>
{
    [NotASetting]
    public ISPCatPrefab[] catPrefabArray { get; set; } = [];

    public sealed class ISPCatPrefab
    {
        public string id = "";
        public SceneObject? prefab;
        public Picture? textrue;
        public Picture? textrue_low;
    }

    /// <summary>Null for a cat that is not listed.</summary>
    public Picture? TextureOf(string catId, bool isHighResolution) =>
        Array.Find(catPrefabArray, cat => cat.id == catId) is not { } entry ? null
        : isHighResolution ? entry.textrue
        : entry.textrue_low;
}
