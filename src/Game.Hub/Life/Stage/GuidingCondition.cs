using Engine;
using Gloabal;

/// <summary>Starts the next step of a guide once both the guide and the cafe are ready for it.</summary>
public sealed class GuidingCondition : Component
{
    [NotASetting]
    public GuideType guiding { get; set; }

    /// <summary>Whether the cafe is ready for the next step.</summary>
    [NotASetting]
    public bool onOrOff1 { get; set; }

    /// <summary>Whether the guide is ready for the next step.</summary>
    [NotASetting]
    public bool onOrOff2 { get; set; }

    public void SetOff() => onOrOff1 = onOrOff2 = false;

    protected override void Tick() => AssessTheSituation();

    private void AssessTheSituation()
    {
        if (!onOrOff1 || !onOrOff2)
            return;

        SetOff();
        Facade.GetInstance().SendInstanceCommand<GuideCommand>(GuideCommand.StartGuide, guiding);
    }
}
