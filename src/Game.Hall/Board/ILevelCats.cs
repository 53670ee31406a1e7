using System.Numerics;

namespace GameScene;

/// <summary>What the board needs to know of the cats that help in a level. By default there are none.</summary>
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

    /// <summary>Sets the skill cat's power. A full bar becomes one use of its skill.</summary>
    /// <param name="position">Where the item lies that fills the bar, if one does.</param>
    /// <param name="isProperty">Whether an item fills the bar. Then <paramref name="power"/> doesn't matter.</param>
    /// <returns>Whether the cat could take the power.</returns>
    bool UpdatePower(int power, Vector3 position, bool isProperty) => false;

    bool IsCanStartSkill(PetSkillEnum skill) => false;

    /// <summary>1 while a skill is active, 2 in its last round, else 0.</summary>
    /// <param name="needMatchCat">
    /// Whether only a cat that has the skill is asked. Otherwise any skill cat keeps the count, as the board may hold a piece of another
    /// cat's skill.
    /// </param>
    int IsCanStartSkillByRound(PetSkillEnum skill, bool needMatchCat) => 0;

    /// <summary>For how many rounds a skill is still active, or -1 when it isn't.</summary>
    int GetCanStartSkillByRoundValue(PetSkillEnum skill, bool needMatchCat) => -1;

    /// <summary>Changes for how many rounds a skill is still active.</summary>
    /// <param name="value">The rounds that are left; -1 takes one off, -2 only shows them.</param>
    void UpdatePetSkillRoundValue(PetSkillEnum skill, int value, bool needMatchCat) { }

    /// <summary>Takes one use off the skill.</summary>
    void UpdatePetSkillCountInfo(PetSkillEnum skill) { }

    /// <summary>Plays the animation in which the cat uses its skill.</summary>
    /// <param name="param">The position in the world where the skill acts, if it has one.</param>
    void DoAnimate4StartSkill(Vector3? param) { }

    bool IsCanStartTalent(PetTalentEnum talent) => false;

    /// <summary>Changes the count after which a talent is ready.</summary>
    /// <param name="value">The new count; -1 moves it on by one step.</param>
    void UpdateTalentValue(PetTalentEnum talent, int value) { }

    int GetTalentValue(PetTalentEnum talent) => 0;

    /// <summary>Lets the talent cat show what a tap on it would bring or clear.</summary>
    void SetTalentCatState(PetTalentEnum tanlent, EffectCellInfo info) { }

    /// <inheritdoc cref="DoAnimate4StartSkill"/>
    void DoAnimate4StartTanlent(Vector3? param) { }

    /// <summary>Starts or stops the search for a good move, which is then marked on the board.</summary>
    void ShowHelp(bool show) { }

    /// <summary>The text in which a skill or talent stores its state between the moves.</summary>
    string GetCatExternInfo(PetTypeEnum kind, int ability, bool needMatchCat) => "";

    void UpdateCatExternInfo(PetTypeEnum kind, int ability, string info, bool needMatchCat) { }
}
