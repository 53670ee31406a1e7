namespace GameScene;

/// <summary>The parts of an archive that can be saved separately.</summary>
public enum ArchivingEnum
{
    None = 0,
    Map = 1,
    CookVisitor = 3,
    GameVisitor = 4,
    Cat = 5,
    ShownedAD = 6,
    All = 100,
}
