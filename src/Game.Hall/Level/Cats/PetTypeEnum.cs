namespace GameScene;

public enum PetTypeEnum
{
    None = 0,

    /// <summary>Gets power from compositions, and uses it for its skill.</summary>
    Skill = 1,

    /// <summary>Gets ready through visitors, moves or events of the board.</summary>
    Talent = 2,

    /// <summary>Helps without being in the level. Owning the cat is enough.</summary>
    Work = 3,
}
