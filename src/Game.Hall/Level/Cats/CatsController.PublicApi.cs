/*
 * Adds cats to the level's list without the player's choice, and exposes the seated talent cat.
 */
using Engine;
using GameScene;

public sealed partial class CatsController
{
    /// <summary>For developers: loads two fixed cats instead of the chosen ones.</summary>
    [PublicAPI]
    public void LoadCatsTest()
    {
        // At 5 power, UpdatePower trades the bar for one use.
        cats.Add(new CatInfo
        {
            petId = "1",
            petType = (int)PetTypeEnum.Skill,
            petSkill = new() { skill = (int)PetSkillEnum.StorageBox, skillPower = 5 }
        });
        // The reset below sets this talent's currentValue to 1.
        cats.Add(new CatInfo
        {
            petId = "2",
            petType = (int)PetTypeEnum.Talent,
            triggerType = 2,
            petTalent = new() { talent = (int)PetTalentEnum.AddSkillCat2Power }
        });
        MakeFigures();
        ResetCatSkillAndTalent4NewRound();
    }

    /// <summary>
    /// Null until ShowCat has seated a talent cat.
    /// </summary>
    [PublicAPI]
    public SceneObject? GetTalentCatGameObject() => catTalent?.GetGameObject();
}
