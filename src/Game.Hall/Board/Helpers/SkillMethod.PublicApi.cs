using static GameScene.MaterialEnum;

namespace GameScene;

public static partial class SkillMethod
{
    /// <summary>The material that is the organ of a skill, or 0.</summary>
    [PublicAPI]
    public static int CatsSkill2CellMaterial(PetSkillEnum skill) => skill == PetSkillEnum.RotatingOrgan ? (int)RotatingOrgan : 0;
}
