namespace GameScene;

/// <summary>What cats can do for the player in a level of the hall.</summary>
public enum PetTalentEnum
{
    None = 0,
    Foresee = 1,
    AddMaterialLevel = 2,
    AddNextVisitorStep = 3,
    MaterialLevel = 4,
    ZodiziPrice10p = 5,
    AddVisitor1Step = 6,
    VisitorLike10p = 7,
    ClearIfFull = 8,
    GetAllVisitorInfo = 9,
    AddStepIfNoStep = 10,
    NoUseStepIfClear = 11,
    CreateGridAdd1Power = 12,
    AddSkillCat2Power = 13,
    AddGoodMaterial = 14,
    ClearBadMaterial = 15,
    Add1CurrentAddMaterial = 16,
    AddCookingLevel60s = 17,
    AddCookingLevel2Order = 18,
}
