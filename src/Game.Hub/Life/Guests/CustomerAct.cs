/// <summary>What a guest's body does. Pastimes have the numbers of their <see cref="CustomerState"/>.</summary>
public enum CustomerAct
{
    Walk = 1,
    Sit = 2,
    Stand = 3,
    Eat = 4,
    Order = 5,
    Chat = 6,

    /// <summary>Sitting down.</summary>
    Sitting = 7,

    /// <summary>Getting up.</summary>
    Standing = 8,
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
}
