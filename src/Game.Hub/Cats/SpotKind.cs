namespace Davo3VScene;

/// <summary>The kinds of places that cats book in <see cref="CatSpots"/>, so that no two go to the same one.</summary>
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
