namespace Davo3VScene;

/// <summary>Names the states of the animator that guests and staff share.</summary>
public partial class PersonPoses(Person person)
{
    /// <summary>The modes of <see cref="ani_turnUp"/>: the way in which the feet step during a turn.</summary>
    internal const int StepLeft = 1, StepRight = 2, StepRound = 3;

    /// <summary>The side from which the person sits down: 1 for the right, 2 for the left; 3 and 4 for a high stool.</summary>
    protected int sitMode { get; private set; } = 1;

    /// <summary>Tells the animator the person's gender, for clips that depend on it.</summary>
    public virtual void ani_gender() => person.Body.SetInt("gender", person.gender);

    /// <summary>Shows the person standing, with what they carry.</summary>
    public void ani_walkOver() => person.Act(person.Bearing.Standing);

    /// <param name="turnMode"><see cref="StepLeft"/>, <see cref="StepRight"/> or <see cref="StepRound"/>.</param>
    public void ani_turnUp(int turnMode)
    {
        if (turnMode is >= StepLeft and <= StepRound)
            person.Act("turnUp" + turnMode);
    }

    public void ani_sitMode(int mode) => sitMode = mode;

    public void ani_sit() => person.Act("sitdown" + sitMode);

    /// <param name="mode">1 for somebody who stands; any other lets the cat off the lap.</param>
    public void ani_putCatdown(int mode) => person.Act(mode == 1 ? "putCatdown" : "putCatdown_sit");
}
