using System.Globalization;

namespace GameScene;

/// <summary>Reads and writes the text of the materials in a storage box: "1-3,2-1," is coffee of level 3 and water of level 1.</summary>
public static class StoredMaterials
{
    public static string Write(IEnumerable<CellInfo> materials) =>
        string.Concat(materials.Select(material => $"{material.type}-{material.level},"));

    public static List<CellInfo> Read(string text) =>
        [.. text.Split(',').Select(entry => entry.Split('-')).Where(parts => parts.Length >= 2)
            .Select(parts => new CellInfo
            {
                type = int.Parse(parts[0], CultureInfo.InvariantCulture), level = int.Parse(parts[1], CultureInfo.InvariantCulture),
            })];
}
