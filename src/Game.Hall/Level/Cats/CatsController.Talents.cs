using System.Numerics;
using GameScene;

// The talent cat. Its talent becomes ready through visitors, moves or events of the board; then it acts by itself or waits for a tap.
public sealed partial class CatsController
{
    private const int AlwaysReady = 0, CountsDown = 1;
    private const int OneStep = -1;
    private const int FirstDayOfBadMaterials = 7, PowerOfTalent = 2;

    /// <summary>Whether a work cat's talent is in effect. Owning the cat is enough; it doesn't have to come into the level.</summary>
    public static bool IsCanStartWork(int talent) =>
        GameRule.Cat.GetCatByType(PetTypeEnum.Work, ownedOnly: true).Exists(cat => cat.talent == talent);

    public bool IsCanStartTalent(PetTalentEnum talent) =>
        WithTalent(talent) is { } cat && (cat.triggerType == AlwaysReady || cat.currentValue > cat.petTalent!.talentValue);

    /// <param name="value">The new value; -1 counts one step further.</param>
    public void UpdateTalentValue(PetTalentEnum talent, int value)
    {
        if (WithTalent(talent) is not { } cat)
            return;

        if (value != OneStep)
            cat.currentValue = value;
        else if (cat.triggerType != AlwaysReady)
            cat.currentValue += cat.triggerType == CountsDown ? -1 : 1;
    }

    public int GetTalentValue(PetTalentEnum talent) => WithTalent(talent)?.currentValue ?? 0;

    public PetTalent GetTalent() => TalentCat?.petTalent ?? new();

    /// <summary>Lets the talent cat show what a tap on it would bring or clear.</summary>
    public void SetTalentCatState(PetTalentEnum tanlent, EffectCellInfo info)
    {
        if (catTalent is { } view)
            view.Run(view.SetTalentCatStateAsync((int)tanlent, info, 1));
    }

    /// <param name="param">The place on which the talent acts.</param>
    public void DoAnimate4StartTanlent(Vector3? param)
    {
        if (TalentCat?.petTalent is not { } talent || catTalent == null)
            return;

        Audio.PlaySoundAsync(SoundAudioEnum.Cat_StartSkillSound);
        catTalent.PlayTalent(talent.talent, param);
    }

    /// <summary>Makes the talents that work once for each visitor available again, before the next visitor comes.</summary>
    public void ResetCatSkillAndTalent4NewRound()
    {
        if (TalentCat is { } cat && (PetTalentEnum)GetTalent().talent is PetTalentEnum.AddSkillCat2Power or PetTalentEnum.ClearBadMaterial
            or PetTalentEnum.AddGoodMaterial or PetTalentEnum.AddVisitor1Step)
            cat.currentValue = 1;

        SaveCats();
    }

    /// <summary>Shows what the talent cat can do for the visitor who has come to the board.</summary>
    public void UpdateCatSkillAndTalent4NewRound()
    {
        if (catTalent == null)
            return;

        if (IsCanStartTalent(PetTalentEnum.ClearBadMaterial))
        {
            if (Session.GetDayProgress() >= FirstDayOfBadMaterials)
                Offer(PetTalentEnum.ClearBadMaterial, MaterialEnum.Hungry);
        }
        else if (IsCanStartTalent(PetTalentEnum.AddGoodMaterial))
            Offer(PetTalentEnum.AddGoodMaterial, MaterialEnum.GoodMaterial);
        else if (IsCanStartTalent(PetTalentEnum.Add1CurrentAddMaterial))
        {
            if (WaitingMaterial is { } waiting)
                SetTalentCatState(PetTalentEnum.Add1CurrentAddMaterial, waiting);
        }
        else if (IsCanStartTalent(PetTalentEnum.AddVisitor1Step))
        {
            if (Visitors.AddStep4CurrentVisitor(1, default) > 0)
            {
                Log.Info("增加一步");
                UpdateTalentValue(PetTalentEnum.AddVisitor1Step, 0);
            }
        }
        else if (IsCanStartTalent(PetTalentEnum.AddSkillCat2Power))
        {
            UpdatePower(GetPower() + PowerOfTalent, default, isProperty: false);
            UpdateTalentValue(PetTalentEnum.AddSkillCat2Power, 0);
        }

        SaveCats();
    }

    /// <summary>The material that the talent cat has set aside.</summary>
    internal EffectCellInfo? WaitingMaterial
    {
        get
        {
            string note = GetCatExternInfo(PetTypeEnum.Talent, (int)PetTalentEnum.Add1CurrentAddMaterial, needMatchCat: true);
            return note.Split('-') is [var type, var level, var effect, var effectLevel, ..] ? new EffectCellInfo
            {
                cellInfo = new CellInfo { type = QVFW.Cell.Number(type), level = QVFW.Cell.Number(level) },
                effetType = QVFW.Cell.Number(effect),
                effetLevel = QVFW.Cell.Number(effectLevel),
            } : null;
        }
    }

    private static void SaveCats()
    {
        Session.SaveArchiving(ArchivingEnum.Cat);
        Session.SaveArchiving2Config(sync: false);
    }

    private void Offer(PetTalentEnum talent, MaterialEnum material) =>
        SetTalentCatState(talent, new EffectCellInfo { cellInfo = new CellInfo { type = (int)material } });

    private CatInfo? WithTalent(PetTalentEnum talent) => TalentCat is { petTalent: { } own } cat && own.talent == (int)talent ? cat : null;
}
