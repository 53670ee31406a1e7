using Engine;

#pragma warning disable CS8981 // Templates name it so.
/// <summary>A trophy for each grade. A higher one takes the place of the last with a flourish.</summary>
public sealed class matchdoll : Component
{
    private const float LeaveTime = 0.5f;
    private const float ArriveTime = 0.6f;
    private const float Hidden = 0.01f;

    /// <summary>The folder with a picture for each grade, from 1 up.</summary>
    public string sprites { get; set; } = "";

    public int grades { get; set; } = 5;

    private SceneObject Old => Object.Need("old");

    private SceneObject New => Object.Need("new");

    public void SetDoll(int level, bool up) => Show(up ? level - 1 : level, level, up);

    /// <summary>Back to the first grade.</summary>
    public void ResetDoll() => Show(grades, 1, moves: true);

    private void Show(int before, int now, bool moves)
    {
        Old.StopTweens();
        New.StopTweens();
        Old.Get<Image>()!.Source = sprites + Math.Clamp(before, 1, grades);
        New.Get<Image>()!.Source = sprites + Math.Clamp(now, 1, grades);
        Old.ActiveSelf = moves;
        New.LocalScale = new(moves ? Hidden : 1);
        New.LocalAngles = default;
        if (!moves)
            return;

        Old.ScaleTo(Hidden, LeaveTime).From(1).Ease(Ease.InBack).Then(() => Old.ActiveSelf = false);
        Old.TurnTo(new(0, 0, 200), LeaveTime).From(default(System.Numerics.Vector3)).Ease(Ease.InQuad);
        New.ScaleTo(1, ArriveTime).After(LeaveTime).Ease(Ease.OutBack);
        After(LeaveTime, () =>
        {
            World.Templates.Make("Effects/StarBurst", Object);
            World.Templates.Make("Effects/Confetti", Object);
        });
    }
}
