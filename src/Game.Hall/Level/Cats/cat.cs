using System.Numerics;
using Engine;

#pragma warning disable CS8981 // Templates name it so.
/// <summary>
/// The figure of a cat that helps in a level. A skill cat shows its power as a bar and the uses of its skill as a number; a talent cat
/// shows what its talent would bring.
/// </summary>
public sealed partial class cat : Component
{
    public static readonly string ResourcePath = "Prefabs/Cat/";

    /// <summary>The power that is shown, -1 before any was.</summary>
    [NotASetting]
    public int mp { get; private set; } = -1;

    [NotASetting]
    public int skills { get; private set; } = -1;

    [NotASetting]
    public int MaxMp { get; private set; }

    [NotASetting]
    public bool isTalent { get; private set; }

    [NotASetting]
    public int Cat_Id { get; private set; }

    public void initTalentcat(int CatId) => (isTalent, Cat_Id) = (true, CatId);

    /// <param name="CatMp">The power of a full bar.</param>
    /// <param name="mp">The power that the cat has.</param>
    /// <param name="skill">How often it can use its skill.</param>
    public void initcat(int CatId, int CatMp, int mp, int skill)
    {
        MaxMp = CatMp;
        SetMp(mp);
        SetSkill(skill);
    }

    public void SetMp(int value) => mp = value;

    public void SetSkill(int value) => skills = value;

    /// <summary>An item fills the bar.</summary>
    public void AddMp(Vector3 UIPosition) => SetMp(0);

    public int GetMp() => mp;

    public int GetSkill() => skills;

    public void show() { }

    public void bye() { }

    public void HidePorcess() { }

    public void ShowTalent(int type, int level) { }

    public void PlayTalent(int id, Vector3? param) { }

    public void PlaySkill(int id, Vector3? param) { }

    public void TipsSetMp() { }

    public void Help(bool show) { }
}
