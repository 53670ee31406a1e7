using Engine;

/// <summary>A figure that has one child for each mood, named by the mood's number.</summary>
public sealed class PlayMood : Component
{
    /// <param name="mood">What follows a "-" doesn't count, and "0" keeps the mood as it is.</param>
    public void Play(string mood)
    {
        string name = mood.Split('-')[0];
        if (name == "0")
            return;

        foreach (var child in Object.Children)
            child.ActiveSelf = child.Name == name;
    }
}
