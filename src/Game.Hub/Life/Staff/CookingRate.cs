using System.Numerics;
using Engine;

/// <summary>A bar over a clerk's head that times the work in place of the badge. A tap on it hurries the clerk.</summary>
public sealed partial class CookingRate : Component
{
    public const string Template = "3d/Prefab/Char/Girl/CookingRate";

    /// <summary>Seconds for which the bar has run. At <see cref="Cooking_Second_Limit"/> it is full.</summary>
    [NotASetting]
    public float cookingSecond { get; set; }

    public float Cooking_Second_Limit { get; set; } = 20;

    public bool cooking { get; set; }

    /// <summary>What a full bar ends: "cooking" stands for a dish, "doll" for a greeting.</summary>
    public string rateMode { get; set; } = "";

    private SceneObject panel => Object.Need("panel");

    private SceneObject Rate => field ??= panel.Need("Rate");

    private BarClerk3D? Clerk => Object.Parent?.Get<BarClerk3D>();

    public void SetRate() => Rate.LocalScale = new Vector3(Math.Clamp(cookingSecond / Cooking_Second_Limit, 0, 1), 1, 1);

    public void RateOver()
    {
        if (rateMode == "cooking")
            Clerk?.Cooking.CookingOver(false);
        if (rateMode == "doll")
            Clerk?.Greeting.EndGreeting(accelerated: false);
    }

    protected override void Created() => SetRate();

    protected override void Tick()
    {
        if (cooking)
            cookingSecond += World.Time.Delta;

        if (cooking && cookingSecond >= Cooking_Second_Limit)
        {
            cooking = false;
            cookingSecond = 0;
            RateOver();
        }

        SetRate();
    }

    /// <summary>Keeps the bar turned to the player, however the clerk turns.</summary>
    protected override void LateTick() => Object.Angles = Vector3.Zero;
}
