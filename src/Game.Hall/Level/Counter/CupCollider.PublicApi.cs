using Engine;

public sealed partial class CupCollider
{
    /// <summary>Whether an object is the stack from which cups like this one come.</summary>
    [PublicAPI]
    public bool IsSameCup(SceneObject obj) =>
        obj.Get<CupTool>() != null && Object.Parent?.Name.Contains(obj.Name, StringComparison.Ordinal) == true;
}
