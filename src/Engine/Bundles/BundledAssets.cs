namespace Engine;

/// <summary>What a bundle holds besides templates and pictures.</summary>
public abstract class BundledAsset(string name) : IMortal
{
    public string Name { get; } = name;

    public bool IsDestroyed { get; internal set; }

    public override string ToString() => Name;
}

/// <summary>A text or a table.</summary>
public sealed class TextAsset(string name, string text) : BundledAsset(name)
{
    public string Text { get; } = text;
}

/// <summary>Says which bundles exist and which others each of them needs.</summary>
public sealed class AssetBundleManifest(string name, IReadOnlyDictionary<string, string[]> needs) : BundledAsset(name)
{
    /// <summary>All that a bundle needs, directly or through others: the near ones first, in the order in which they are listed.</summary>
    public string[] GetAllDependencies(string bundle)
    {
        var found = new List<string> { bundle };
        for (int i = 0; i < found.Count; i++)
            foreach (string need in needs.GetValueOrDefault(found[i], []))
                if (!found.Contains(need))
                    found.Add(need);

        return [.. found.Skip(1)];
    }
}
