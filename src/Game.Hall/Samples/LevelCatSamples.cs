using System.Numerics;
using GameScene;

namespace Gallery;

/// <summary>The cats that help in a level, and their animations.</summary>
public static class LevelCatSamples
{
    private static CatsController Cats => CatsController.Instance;

    private static Vector3 SomePlace => HexGrid.Instance.GetCell(24).Object.Position;

    /// <summary>Saves an unfinished day, with a skill cat that has some power and a talent cat.</summary>
    public static void Bring(string skillCat, string talentCat)
    {
        HexBoardSamples.Left(12, 30);
        var left = GameController.Instance.g_archiving!;
        foreach (string id in (string[])[skillCat, talentCat])
            left.catData.Add(CatsController.Prepare(GameRule.Cat.GetCatRow(id)!));

        left.catData[0].petSkill!.currentSkillPower = 8;
        CatsController.SaveFinished(CatsController.SkillIntroduction, $"{left.catData[0].petSkill!.skill}");
        CatsController.SaveFinished(CatsController.LevelIntroduction, CatsController.LoadIntroductionLevel(12)!.id);
    }

    /// <summary>Composes three materials, whose stars fly to the cat.</summary>
    public static void Compose()
    {
        int[] places = [45, 46, 52, 53];
        foreach (int place in places)
            HexGrid.Instance.GetCell(place).InitCell((int)MaterialEnum.Milk, 2, 0, 0);

        HexGrid.Instance.Run(HexGrid.Instance.ClearMatchesAsync([HexGrid.Instance.GetCell(45)], 0));
    }

    /// <summary>Fills the cat's bar by a composition.</summary>
    public static void Charge() => Cats.UpdatePower(99, default, isProperty: false);

    /// <summary>Fills the cat's bar by an item.</summary>
    public static void Refill() => Cats.UpdatePower(0, new Vector3(0, -9, 0), isProperty: true);

    public static void UseSkill() => Cats.DoAnimate4StartSkill(SomePlace);

    public static void Pause() => Cats.UpdatePetSkillRoundValue(PetSkillEnum.PauseOrgan, 2, needMatchCat: false);

    public static void Offer() =>
        Cats.SetTalentCatState(PetTalentEnum.AddGoodMaterial,
            new EffectCellInfo { cellInfo = new CellInfo { type = (int)MaterialEnum.Milk, level = 3 } });

    public static void UseTalent() => Cats.DoAnimate4StartTanlent(SomePlace);
}
