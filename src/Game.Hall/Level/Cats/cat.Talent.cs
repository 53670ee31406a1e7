using System.Collections;
using System.Numerics;
using Engine;
using GameScene;

// The mark over a talent cat, which shows what a tap on the cat brings or clears.
#pragma warning disable CS8981 // Templates name it so.
public sealed partial class cat
{
    // The ids of cats with an animation for their talent: one drags something off the board, the others throw.
    private const int PullingCat = 2;
    private static readonly int[] throwingCats = [19, 21];

    /// <summary>The mark, and the bubble behind it.</summary>
    public Timeline TalentObj { get; set; } = null!;

    public Timeline TalentObj2 { get; set; } = null!;

    /// <summary>The pictures of the materials, numbered by <see cref="PictureOf"/> from 1 on.</summary>
    public string[] TalentTypeImg { get; set; } = [];

    /// <summary>The pictures of the levels from 1 on.</summary>
    public string[] TalentZImg { get; set; } = [];

    /// <summary>Shows what a tap on the cat brings or clears.</summary>
    /// <param name="type">A <see cref="MaterialEnum"/>.</param>
    /// <param name="level">Only shown for coffee, water and milk.</param>
    public void ShowTalent(int type, int level)
    {
        var digit = TalentObj.Object.Need<Sprite>("z");
        digit.Source = type is >= (int)MaterialEnum.Zodizi and <= (int)MaterialEnum.Milk
            ? TalentZImg.ElementAtOrDefault(level - 1) ?? ""
            : "";
        if (PictureOf((MaterialEnum)type) is > 0 and var picture)
            TalentObj.Object.Need<Sprite>("Type").Source = TalentTypeImg[picture - 1];

        Run(Talent_ac());
    }

    /// <param name="id">The talent.</param>
    /// <param name="param">The place on which it acts.</param>
    public void PlayTalent(int id, Vector3? param)
    {
        if (param is { } target && cat_node != null)
        {
            if (throwingCats.Contains(Cat_Id))
            {
                Throw(target);
                Run(Ac(TalentRest, loop: true, 1, 1));
            }
            else if (Cat_Id == PullingCat)
            {
                Run(Ac(Pull, loop: true, 0, 1));
                Fly(target, Paws);
                Run(Ac(TalentRest, loop: true, 3.6f, 1));
            }
        }

        HideTalent();
    }

    private static int PictureOf(MaterialEnum type) => type switch
    {
        MaterialEnum.Zodizi => 1,
        MaterialEnum.Water => 2,
        MaterialEnum.Milk => 3,
        MaterialEnum.WhiteEgg => 4,
        MaterialEnum.Universal => 5,
        MaterialEnum.Cookie => 6,
        MaterialEnum.Cheese => 7,
        MaterialEnum.ColorBall => 8,
        MaterialEnum.PauseOrgan => 9,
        MaterialEnum.Hungry => 10,
        MaterialEnum.GoodMaterial => 11,
        _ => 0,
    };

    private void HideTalent() => TalentObj.Object.ActiveSelf = TalentObj2.Object.ActiveSelf = false;

    private IEnumerator Talent_ac()
    {
        TalentObj.Object.ActiveSelf = TalentObj2.Object.ActiveSelf = true;
        TalentObj.Time = 0;
        TalentObj.Stop();
        TalentObj2.Replay();
        yield return Wait.Seconds(0.5f);
        TalentObj.Replay();
    }
}
