using System.Numerics;
using Engine;
using GameScene;

// The skill cat: its power, how often it can use its skill, and how long a skill lasts.
public sealed partial class CatsController
{
    private const int MostUses = 99;
    private const int KeepValue = -2, OneLess = -1;

    /// <summary>When a cat's introduction is shown, as its table has it: with its first full bar, or with its first skill.</summary>
    private const int WithFullBar = 1, WithFirstSkill = 2;

    private const float FlagFade = 0.4f;

    private SceneObject? pauseFlag;

    private static AudioManager Audio => AudioManager.Instance;

    public int GetPower() => SkillCat?.petSkill?.currentSkillPower ?? 0;

    /// <summary>Sets the skill cat's power. A full bar is exchanged for one use of the skill, and power beyond it is lost.</summary>
    /// <param name="position">The position of the item that gives the power.</param>
    /// <param name="isProperty">Whether an item fills the bar.</param>
    /// <returns>False when there is no skill cat, or when it has the most uses already.</returns>
    public bool UpdatePower(int powerValue, Vector3 position, bool isProperty)
    {
        if (SkillCat is not { petSkill: { } skill } cat)
            return false;

        skill.currentSkillPower = isProperty ? skill.skillPower : powerValue;
        if (skill.skillCount >= MostUses)
            return false;

        if (skill.currentSkillPower >= skill.skillPower)
        {
            skill.currentSkillPower = 0;
            skill.skillCount++;
            if (cat.showIntroduction == WithFullBar)
                ExplainSkillAtRest();

            IsFullPower = true;
        }

        if (isProperty)
            catSkill?.AddPower(position);
        else
            catSkill?.UpdatePower(skill.currentSkillPower);

        catSkill?.SetSkillValue(skill.skillCount);
        return true;
    }

    public bool IsCanStartSkill(PetSkillEnum skill) => WithSkill(skill)?.petSkill!.skillCount > 0;

    /// <summary>Uses the skill once.</summary>
    public void UpdatePetSkillCountInfo(PetSkillEnum skill)
    {
        if (WithSkill(skill) is not { petSkill: { skillCount: > 0 } uses } cat)
            return;

        if (cat.showIntroduction == WithFirstSkill)
            ExplainSkillAtRest();

        uses.skillCount--;
        catSkill?.SetSkillValue(uses.skillCount);
    }

    /// <summary>Sets for how many more rounds a skill is active.</summary>
    /// <param name="value">The number of rounds; -1 removes one, -2 only updates the display.</param>
    public void UpdatePetSkillRoundValue(PetSkillEnum skill, int value, bool needMatchCat)
    {
        if (Keeper(PetTypeEnum.Skill, (int)skill, needMatchCat) is not { } keeper)
            return;

        if (value == OneLess)
            keeper.Rounds = Math.Max(keeper.Rounds - 1, -1);
        else if (value != KeepValue)
            keeper.Rounds = value;

        if (keeper.Rounds >= 0)
            ShowSkillFlag(skill, keeper.Rounds);
    }

    /// <summary>1 while a skill is active, 2 in its last round, else 0.</summary>
    public int IsCanStartSkillByRound(PetSkillEnum skill, bool needMatchCat) =>
        GetCanStartSkillByRoundValue(skill, needMatchCat) switch { > 0 => 1, 0 => 2, _ => 0 };

    /// <summary>For how many more rounds a skill is active: 0 in its last one, -1 when it isn't active.</summary>
    public int GetCanStartSkillByRoundValue(PetSkillEnum skill, bool needMatchCat) =>
        Keeper(PetTypeEnum.Skill, (int)skill, needMatchCat)?.Rounds ?? -1;

    /// <summary>What an ability remembers between the moves, see <see cref="CatInfo.externInfo"/>.</summary>
    /// <param name="needMatchCat">Whether the cat must have the ability. Otherwise the first cat of the kind also remembers for abilities
    /// that it doesn't have.</param>
    public string GetCatExternInfo(PetTypeEnum catType, int skillOrTalent, bool needMatchCat) =>
        Keeper(catType, skillOrTalent, needMatchCat)?.Note ?? "";

    public void UpdateCatExternInfo(PetTypeEnum catType, int skillOrTalent, string info, bool needMatchCat) =>
        Keeper(catType, skillOrTalent, needMatchCat)?.Note = info;

    /// <summary>Shows a frame around the board while a skill pauses it, and removes it after the last round.</summary>
    /// <param name="value">The rounds that are left.</param>
    public void ShowSkillFlag(PetSkillEnum skill, int value)
    {
        if (skill != PetSkillEnum.PauseOrgan)
            return;

        if (value <= 0)
        {
            pauseFlag.Alive()?.FadeTo(0, FlagFade).Then(pauseFlag!.Destroy);
            pauseFlag = null;
        }
        else if (pauseFlag.Alive() == null && PlayGameFactory.GetAssetFactory().LoadPrefabResource("du/k_ac/", "Pause_bg") is { } made)
        {
            pauseFlag = made;
            made.SetParent(Object, keepPlace: false);
            made.Position = Board.GetHexGridCenter() with { Z = HexGrid.cellZ - 1 };
            GameUtility.SetAllChildLayer(made, "Layer2");
            made.FadeTo(1, FlagFade).From(0);
        }
    }

    /// <param name="param">The place on which the skill acts.</param>
    public void DoAnimate4StartSkill(Vector3? param)
    {
        if (SkillCat?.petSkill is not { } skill || catSkill == null)
            return;

        Audio.PlaySoundAsync(SoundAudioEnum.Cat_StartSkillSound);
        catSkill.PlaySkill(skill.skill, param);
    }

    private CatInfo? WithSkill(PetSkillEnum skill) =>
        cats.Find(cat => cat.petType == (int)PetTypeEnum.Skill && cat.petSkill?.skill == (int)skill);

    private AbilityKeeper? Keeper(PetTypeEnum kind, int ability, bool needMatchCat)
    {
        var able = cats.FindAll(cat => cat.petType == (int)kind);
        if (able.Find(cat => (kind == PetTypeEnum.Skill ? cat.petSkill?.skill : cat.petTalent?.talent) == ability) is { } own)
            return new(own, isOwn: true);

        return needMatchCat || able.Count == 0 ? null : new(able[0], isOwn: false);
    }

    /// <summary>
    /// Stores the state of abilities that last longer than a move. This also works for abilities that the cat doesn't have, as the board
    /// may hold their pieces.
    /// </summary>
    private sealed class AbilityKeeper(CatInfo cat, bool isOwn)
    {
        public int Rounds
        {
            get => isOwn ? cat.currentValue : cat.currentValue2;
            set
            {
                if (isOwn)
                    cat.currentValue = value;
                else
                    cat.currentValue2 = value;
            }
        }

        public string Note
        {
            get => isOwn ? cat.externInfo : cat.externInfo2;
            set
            {
                if (isOwn)
                    cat.externInfo = value;
                else
                    cat.externInfo2 = value;
            }
        }
    }
}
