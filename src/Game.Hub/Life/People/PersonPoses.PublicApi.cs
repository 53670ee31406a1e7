namespace Davo3VScene;

public partial class PersonPoses
{
    /// <summary>Shows the person walking, with what they carry.</summary>
    [PublicAPI]
    public void ani_walk() => person.Act(person.Bearing.Walking);
}
