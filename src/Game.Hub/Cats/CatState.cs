/// <summary>What a cat is doing. In a "ComeTo" state it is on the way to do what the rest of the name says.</summary>
public enum CatState
{
    /// <summary>Petted or lifted by the player.</summary>
    Drag = -1,
    None = 0,

    /// <summary>Strolling or resting in the yard.</summary>
    YardGuang = 1,

    /// <summary>Strolling or resting in the cafe.</summary>
    StoreGuang = 2,
    Eat = 3,
    PlayToy = 4,
    Sleep = 5,
    Shit = 6,
    Hungry = 7,

    /// <summary>On the way through the flap to the other side.</summary>
    ComeToChangeView = 10,
    ChangeView = 11,
    ComeToEat = 13,
    ComeToPlay = 14,
    ComeToSleep = 15,
    ComeToShit = 16,
    ComeToHungry = 17,

    /// <summary>Waiting for a guest to play with.</summary>
    WaitPlay1 = 20,
    WaitPlay2 = 21,
    Climber = 22,

    /// <summary>Sitting for show, on the counter of levels and matches or in a preview.</summary>
    SitOnChairMode2 = 25,

    /// <summary>Playing with a guest who came by.</summary>
    PlayWithCust1 = 27,

    /// <summary>On the lap of a seated guest.</summary>
    PlayWithCust2 = 28,
    ComeToWaitPlay1 = 30,
    ComeToWaitPlay2 = 31,
    ComeToClimber = 32,
    ComeToPlayWithCust2 = 38,
}
