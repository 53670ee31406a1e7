using Engine;

/// <summary>The part of a held tool that finds what the tool is over.</summary>
internal interface IToolTip
{
    /// <summary>Called when it has reached an object, possibly more than once.</summary>
    void Reach(SceneObject other);
}
