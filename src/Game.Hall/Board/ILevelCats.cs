using System.Numerics;

namespace GameScene;

/// <summary>What the board asks of the cats that help in a level. By default there are none.</summary>
public interface ILevelCats
{
    /// <summary>Whether the skill cat has earned a use in this move.</summary>
    bool IsFullPower
    {
        get => false;
        set { }
    }

    int GetPower() => 0;

    /// <summary>The figure of the skill cat, beside the board.</summary>
    Engine.SceneObject? GetSkillCatGameObject() => null;

    bool UpdatePower(int power, Vector3 position, bool isProperty) => false;

    bool IsCanStartSkill(PetSkillEnum skill) => false;

    /// <summary>1 while the skill lasts, 2 in the round in which it ends, else 0.</summary>
    int IsCanStartSkillByRound(PetSkillEnum skill, bool needMatchCat) => 0;

    /// <summary>For how many rounds it still lasts, -1 while it doesn't.</summary>
    int GetCanStartSkillByRoundValue(PetSkillEnum skill, bool needMatchCat) => -1;

    void UpdatePetSkillRoundValue(PetSkillEnum skill, int value, bool needMatchCat) { }

    void UpdatePetSkillCountInfo(PetSkillEnum skill) { }

    /// <summary>The cat acts out its skill.</summary>
    /// <param name="param">The place in the world where it acts, if there is one.</param>
    void DoAnimate4StartSkill(Vector3? param) { }

    bool IsCanStartTalent(PetTalentEnum talent) => false;

    void UpdateTalentValue(PetTalentEnum talent, int value) { }

    int GetTalentValue(PetTalentEnum talent) => 0;

    /// <summary>Shows on the talent cat what a tap on it would bring or clear.</summary>
    void SetTalentCatState(PetTalentEnum tanlent, EffectCellInfo info) { }

    /// <inheritdoc cref="DoAnimate4StartSkill"/>
    void DoAnimate4StartTanlent(Vector3? param) { }

    /// <summary>Looks for a good move and marks it on the board, or stops that.</summary>
    void ShowHelp(bool show) { }

    /// <summary>What a skill or talent keeps between the moves.</summary>
    string GetCatExternInfo(PetTypeEnum kind, int ability, bool needMatchCat) => "";

    void UpdateCatExternInfo(PetTypeEnum kind, int ability, string info, bool needMatchCat) { }
}
