namespace GameScene;

/// <summary>The parts of an archive that can be saved separately.</summary>
public enum ArchivingEnum
{
    None = 0,
    Map = 1,
    CookVisitor = 3,
    GameVisitor = 4,
    Cat = 5,

    /// <summary>Notes that the player was offered more steps.</summary>
    ShownedAD = 6,

    /// <summary>Everything but that note.</summary>
    All = 100,
}
