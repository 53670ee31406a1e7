namespace GameScene;

public enum PetTypeEnum
{
    None = 0,
    Skill = 1,
    Talent = 2,
    Work = 3,
}
