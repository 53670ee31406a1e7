using Engine;

public sealed partial class CookingCup
{
    [PublicAPI]
    public void OnMatStay(SceneObject mat) { }

    [PublicAPI]
    public void OnCupStay(SceneObject trash) { }

    [PublicAPI]
    public void PutIntoTrash() => OutTrash();

    [PublicAPI]
    public void OnVisitorStay(SceneObject visitor) { }

    /// <summary>
    /// Whether a cup's contents are as good as nothing. Every text below five characters counts as that, also "9#1" for a single spoon.
    /// </summary>
    [PublicAPI]
    public static bool IsEmptyCup(string? data) => data is not { Length: >= 5 } || data.StartsWith("##", StringComparison.Ordinal);
}
