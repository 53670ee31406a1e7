using System.Numerics;
using Engine;

/// <summary>Shows short notices below each other. The oldest fades, and the others move up.</summary>
public sealed partial class YardMessageTips : Component
{
    private const float Stay = 2, Top = 100, Step = 50;

    private readonly List<SceneObject> tips = [];
    private float age;

    /// <summary>The object that is copied for each notice.</summary>
    public SceneObject Hint { get; set; } = null!;

    public IReadOnlyList<SceneObject> Tips => tips;

    protected override void Tick()
    {
        if (tips.Count == 0)
            return;

        age += World.Time.Delta;
        tips[0].Get<Group>()!.Alpha = Math.Max(0, 1 - (age / Stay));
        if (age <= Stay)
            return;

        DeleteTheFirstTip();
        RearrangeTips();
    }

    private void DeleteTheFirstTip()
    {
        tips[0].Destroy();
        tips.RemoveAt(0);
        age = 0;
    }

    private void RearrangeTips()
    {
        foreach (var (place, tip) in tips.Index())
            tip.LocalPosition = new Vector3(0, Top - (Step * place), 0);
    }
}
