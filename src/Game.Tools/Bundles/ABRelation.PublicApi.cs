namespace ABFW;

public sealed partial class ABRelation
{
    /// <summary>Removes a dependency. True when none is left.</summary>
    [PublicAPI]
    public bool RemoveDependece(string abName) => Remove(dependences, abName);

    /// <inheritdoc cref="RemoveDependece"/>
    [PublicAPI]
    public bool RemoveReference(string abName) => Remove(references, abName);

    [PublicAPI]
    public List<string> GetAllReference() => references;
}
