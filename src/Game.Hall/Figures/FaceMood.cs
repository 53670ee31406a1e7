using Engine;

/// <summary>
/// A part of a face, such as the mouth, with one drawing for each mood. The animation clips of the face choose the drawing.
/// </summary>
public sealed class FaceMood : Component
{
    private static readonly string[] moods = ["", "", "kaixin", "nanguo", "yihuo", "shengqi", "jingya"];

    /// <summary>The child that is shown without a mood; eyelids have none.</summary>
    public string Plain { get; set; } = "";

    /// <param name="mood">1 is plain, then happy, sad, puzzled, angry and surprised.</param>
    public void Look(int mood)
    {
        foreach (var child in Object.Children)
            child.ActiveSelf = mood == 1 ? child.Name == Plain : child.Name.StartsWith(moods[mood], StringComparison.Ordinal);
    }

    /// <summary>Closes the eye. Only for eyelids, whose first child is the closed eye.</summary>
    public void Shut()
    {
        for (int i = 0; i < Object.Children.Count; i++)
            Object.Children[i].ActiveSelf = i == 0;
    }
}
