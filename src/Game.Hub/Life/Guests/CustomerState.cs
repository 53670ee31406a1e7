/// <summary>
/// What a guest is doing. The states up to <see cref="Strolling"/> are the stages of a visit, the others are pastimes that interrupt it.
/// </summary>
public enum CustomerState
{
    None = 0,
    ComeIn = 1,
    Order = 2,

    /// <summary>On the way to a seat.</summary>
    Seated = 3,
    Dining = 4,
    Leave = 5,
    ComeInAndNoPlace = 6,
    SeatedAndNoPlace = 7,
    Strolling = 8,
    PlayPiano = 12,
    LookPiano = 13,
    PlayArcGame = 14,
    LookArcGame = 15,
    LookOrder = 16,
    LookCatTree = 17,
    PlayWithCat1 = 20,
    PlayWithCat2 = 21,
    PlayWithCat3 = 22,
    PlayWithCat4 = 23,
    PlayWithCat5 = 24,
    SitPlayWithCat = 26,
    LookLobby = 30,
    WalkTo = 50,

    /// <summary>Passing by in the street of shops.</summary>
    Strolling_0 = 208,

    /// <summary>The cold shop's machine, which has room for two.</summary>
    PlayArcGame_2 = 212,
    LookArcGame_2 = 213,
}
