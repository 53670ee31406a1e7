using Engine;

public sealed partial class YardMessageTips
{
    private const int Most = 5;

    /// <summary>Adds a notice, and returns it for the caller to fill.</summary>
    [PublicAPI]
    public SceneObject MakeTip()
    {
        var tip = Hint.Clone(Object);
        tip.ActiveSelf = true;
        tip.GetOrAdd<Group>();
        tips.Add(tip);
        if (tips.Count > Most)
            DeleteTheFirstTip();

        RearrangeTips();
        return tip;
    }
}

/// <summary>Belongs to <see cref="YardMessageTips"/>. Its list of texts is never filled.</summary>
[PublicAPI]
public sealed class YardMessageBox : Component
{
    public List<string> Tips { get; } = [];
}
