using Engine;
using Gloabal;

/// <summary>Moves a guide on once both the player and the cafe have come so far.</summary>
public sealed class GuidingCondition : Component
{
    [NotASetting]
    public GuideType guiding { get; set; }

    /// <summary>The cafe's side.</summary>
    [NotASetting]
    public bool onOrOff1 { get; set; }

    /// <summary>The guide's side.</summary>
    [NotASetting]
    public bool onOrOff2 { get; set; }

    public void SetOff() => onOrOff1 = onOrOff2 = false;

    protected override void Tick() => AssessTheSituation();

    private void AssessTheSituation()
    {
        if (!onOrOff1 || !onOrOff2) return;
        SetOff();
        Facade.GetInstance().SendInstanceCommand<GuideCommand>(GuideCommand.StartGuide, guiding);
    }
}
