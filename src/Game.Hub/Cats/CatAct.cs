/// <summary>What a cat's body does, or what the director asks of it.</summary>
public enum CatAct
{
    Drag = -1,
    None = 0,
    Walk = 1,
    Run = 2,
    Sit = 3,
    Stand = 4,
    Eat = 6,
    Play = 7,
    Sleep = 8,
    Shit = 9,

    /// <summary>Changing between cafe and yard.</summary>
    WorkOrRest = 10,
    PlayWithCust = 12,
    PlayClimber = 13,
    Hungry = 16,
}
