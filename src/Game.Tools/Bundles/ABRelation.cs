namespace ABFW;

/// <summary>Which bundles one bundle needs, and which need it.</summary>
public sealed partial class ABRelation
{
    private readonly List<string> dependences = [];
    private readonly List<string> references = [];

    public ABRelation(string? abName) => ABName = string.IsNullOrEmpty(abName) ? null : abName;

    public string? ABName { get; }

    public void AddDependence(string abName) => Add(dependences, abName);

    public List<string> GetAllDependence() => dependences;

    public void AddReference(string abName) => Add(references, abName);

    private static void Add(List<string> names, string name)
    {
        if (!names.Contains(name))
            names.Add(name);
    }

    private static bool Remove(List<string> names, string name)
    {
        names.Remove(name);
        return names.Count == 0;
    }
}
