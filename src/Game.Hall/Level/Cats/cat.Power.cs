using System.Collections;
using System.Numerics;
using Engine;

// The bar of a skill cat's power, and the number of uses of its skill. The bar is a row of signs; one is lit when its front is turned to
// the player.
#pragma warning disable CS8981 // Templates name it so.
public sealed partial class cat
{
    private const float SignWidth = 0.15f, FirstSign = 0.06f, UsualSigns = 10;
    private const int MostStars = 40;
    private const float BeforeSigns = 0.6f; // the stars are on their way

    private static readonly Vector3 aside = new(0, 90, 0);

    /// <summary>The power that is shown, or -1 before the first.</summary>
    [NotASetting]
    public int mp { get; private set; } = -1;

    /// <summary>The number that is shown, or -1 before the first.</summary>
    [NotASetting]
    public int skills { get; private set; } = -1;

    [NotASetting]
    public int MaxMp { get; private set; }

    /// <summary>Holds the bar and the number.</summary>
    public SceneObject qipao { get; set; } = null!;

    public SceneObject Progress { get; set; } = null!;

    /// <summary>The templates of an empty place of the bar and of the sign that fills it.</summary>
    public Template Power_pg_pfb { get; set; } = null!;

    public Template Power_pfb { get; set; } = null!;

    [NotASetting]
    public List<SceneObject> power_pg_spr { get; } = [];

    [NotASetting]
    public List<SceneObject> power_spr { get; } = [];

    /// <summary>The trail that flies from an item to the cat.</summary>
    public SceneObject trail { get; set; } = null!;

    public SceneObject starlz { get; set; } = null!;

    /// <summary>Shines while the cat can use its skill.</summary>
    public SceneObject ready { get; set; } = null!;

    /// <summary>Shows the power. At 0 the bar is first filled and then emptied, as a full bar has just become a use of the skill.</summary>
    public void SetMp(int value)
    {
        qipao.LocalAngles = Vector3.Zero;
        if (value == 0 && mp != -1)
            FillAndEmpty();
        else
        {
            for (int sign = 0; sign < Math.Min(value, MaxMp); sign++)
            {
                if (sign < mp)
                    power_spr[sign].LocalAngles = Vector3.Zero;
                else
                    TurnToFront(sign, BeforeSigns);
            }
        }

        mp = value;
    }

    /// <summary>Shows a new number of uses. The old one grows and fades while the new one appears.</summary>
    public void SetSkill(int value)
    {
        if (value == skills)
            return;

        var now = qipao.Need<NumberTextScript>("NumberText");
        var before = qipao.Need<NumberTextScript>("NumberText2");
        before.SetNunber(Math.Max(skills, 0), plus: false);
        now.SetNunber(value, plus: false);
        skills = value;
        ready.ActiveSelf = value > 0;
        now.Object.StopTweens();
        before.Object.LocalScale = Vector3.One;
        now.Object.LocalScale = new Vector3(0.01f, 0.01f, 1);
        now.Object.FadeTo(1, 0.0001f);
        before.Object.FadeTo(0, 0.2f).Ease(Ease.Linear).After(0.3f);
        before.Object.ScaleTo(new Vector3(1.5f, 1.5f, 1), 0.2f).Ease(Ease.Linear).After(0.3f);
        before.Object.ScaleTo(new Vector3(0.001f, 0.001f, 1), 0.001f).After(0.8f);
        before.Object.FadeTo(1, 0.001f).After(0.8f);
        now.Object.ScaleTo(Vector3.One, 1.1f).Ease(Ease.OutElastic).After(0.33f);
    }

    /// <summary>Fills the bar when an item is used.</summary>
    /// <param name="UIPosition">The position of the item. From the origin, no trail flies.</param>
    public void AddMp(Vector3 UIPosition)
    {
        SetMp(0);
        bool flies = UIPosition != Vector3.Zero;
        if (flies)
        {
            var from = UIPosition;
            var to = Object.Position;
            Vector3[] way = [new(from.X, from.Y, -2), new(from.X, from.Y + (to.Y - from.Y) * 0.7f, -2), new(to.X, to.Y + 0.5f, -2)];
            trail.Position = UIPosition;
            trail.LocalScale = Vector3.One;
            trail.ActiveSelf = true;
            trail.MoveAlong(Array.ConvertAll(way, Object.ToLocal), 0.5f, curved: true).Ease(Ease.OutQuad);
            trail.ScaleTo(0, 0.2f).After(0.5f);
        }

        Run(AddMp_AC(flies ? 0.5f : 0));
    }

    public void HidePorcess() => qipao.ActiveSelf = false;

    /// <summary>Empties the bar at once, also of power whose stars are still on their way.</summary>
    public void TipsSetMp()
    {
        foreach (var sign in power_spr)
        {
            sign.StopTweens();
            sign.TurnTo(aside, 0.01f).Ease(Ease.OutQuad);
        }
    }

    private void MakeBar(int signs)
    {
        MaxMp = Math.Max(signs, 0);
        for (int i = 0; i < MaxMp; i++)
        {
            float x = FirstSign + SignWidth * i;
            power_pg_spr.Add(Power_pg_pfb.Make(Progress));
            power_pg_spr[i].Name = $"power_pg_spr{i}";
            power_pg_spr[i].LocalPosition = new Vector3(x, 0, 0);
            power_spr.Add(Power_pfb.Make(Progress));
            power_spr[i].LocalPosition = new Vector3(x, 0, -0.01f);
            power_spr[i].LocalAngles = aside;
        }

        // Stars for which the bar has no room fly to the number.
        var number = qipao.Need("NumberText").LocalPosition;
        for (int i = MaxMp; i < MostStars; i++)
            new SceneObject($"power_pg_spr{i}", qipao).LocalPosition = number;

        // Every bar is as long as one with ten signs.
        Progress.LocalScale = new Vector3(UsualSigns / Math.Max(MaxMp, 1), 1, 1);
    }

    private void FillAndEmpty()
    {
        float delay = BeforeSigns;
        for (int sign = mp; sign < MaxMp; sign++, delay += 0.05f)
            TurnToFront(sign, delay);

        qipao.ScaleTo(new Vector3(1.25f, 1.25f, 1), 0.05f).Ease(Ease.InOutSine).After(delay);
        qipao.ScaleTo(Vector3.One, 1.2f).Ease(Ease.OutElastic).After(delay + 0.05f);
        foreach (var sign in power_spr)
            sign.TurnTo(aside, 0.01f).Ease(Ease.OutQuad).After(delay + 0.3f);

        After(delay + 0.35f, () =>
        {
            // What came meanwhile was emptied too.
            for (int sign = 0; sign < Math.Min(mp, MaxMp); sign++)
                TurnToFront(sign, 0);
        });
    }

    private void TurnToFront(int sign, float delay) => power_spr[sign].TurnTo(Vector3.Zero, 0.1f).Ease(Ease.OutQuad).After(delay);

    private IEnumerator AddMp_AC(float delay)
    {
        yield return Wait.Seconds(delay);
        starlz.ActiveSelf = false;
        starlz.ActiveSelf = true;
        yield return Ac(SkillRest, loop: true, 0, 6);
        yield return Ac(SkillRest, loop: true, 1, 1);
        trail.ActiveSelf = false;
    }
}
