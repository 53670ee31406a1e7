using Engine;

/// <summary>Lets a mark of a lesson fade again and again.</summary>
public sealed class GuideCircle : Component
{
    public void AddFadeTo() => Object.FadeTo(0, 2).From(1).Ease(Ease.InOutExpo).After(0.1f).Loop();

    protected override void Started() => AddFadeTo();
}
