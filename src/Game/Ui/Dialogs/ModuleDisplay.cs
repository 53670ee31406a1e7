using Engine;

namespace KVX.ISP;

/// <summary>Lists cats with their templates and coats in two resolutions. Cats that are coloured by their models need no entry.</summary>
public sealed partial class ModuleDisplay : SingletonMonoScene<ModuleDisplay>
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
}
