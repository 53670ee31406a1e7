namespace Davo3VScene;

public enum SpotKind
{
    None = 0,
    Bowl = 1,
    Toy = 2,
    Nest = 3,
    LitterBox = 4,
    PlayArea = 5,
    Climber = 6,
    Hungry = 7,
}
