using System.Numerics;
using Engine;

namespace CookingScene;

/// <summary>Strews sprinkles from a shaker over the dish, in the close-up. The shaker stays in the hand until the close-up ends.</summary>
/// <param name="isSpreadArea">Whether sprinkles stay on a collider of this name.</param>
/// <param name="shakingStep">The value of <c>CookingStep</c> once the shaker has been used.</param>
public sealed class Sprinkler(DessertKitchen kitchen, Func<string, bool> isSpreadArea, int shakingStep)
{
    private const float PerUnit = 5, Dimmest = 0.8f;

    private readonly ToppingLayers layers = new();
    private Sprinkles kind = null!;
    private Topping grains = null!;
    private int wanted;
    private SceneObject? shaker;
    private bool isStrewing;

    public bool IsHeld => shaker != null && kitchen.Hand.Toolobj == shaker;

    /// <param name="dishNode">What the sprinkles move with.</param>
    public void Take(SceneObject shaker, Sprinkles sprinkles, SceneObject dishNode, string cooking = "")
    {
        kitchen.Take(this.shaker = shaker, "Zodizi_Spoon", cooking);
        kitchen.CloseUp.Zoom_Scene(true);
        kind = sprinkles;
        isStrewing = false;
        wanted = kitchen.Steps.GetParticles(sprinkles.Ingredient);
        grains = layers.Add(kind.Ingredient, kind.Template, dishNode);
    }

    public void Shake()
    {
        if (kitchen.Hand.IsJustTaken)
            return;

        if (kitchen.CloseUp.zooming || !isStrewing)
            Begin();
        else
            Strew();
    }

    public void Stop()
    {
        isStrewing = false;
        grains.Stop();
        kitchen.StopLoop();
        if (grains.Count > 0 && !IsEnough)
            kitchen.Say(StepWords.More);
    }

    public void Measure() => layers.Measure(kitchen.volume);

    /// <summary>Whether so much was strewn since the shaker was taken that the step is done.</summary>
    private bool IsEnough => 2 * grains.Count > wanted;

    private bool IsOverDish => kitchen.HitAt(grains.Nozzle.AsVector2()) is { } hit && isSpreadArea(hit.Name);

    private void Begin()
    {
        grains.JumpTo(new Vector3(kitchen.TouchPoint, 0));
        if (kitchen.CloseUp.zooming)
            return;

        isStrewing = true;
        kitchen.StartLoop("Spreading");
        if (IsOverDish)
            grains.Run(grains.LzPlayOne());
    }

    private void Strew()
    {
        kitchen.CookingStep = shakingStep;
        grains.Trail(kitchen.TouchPoint);
        bool isOverDish = IsOverDish;
        grains.LzPlay(isOverDish ? PerUnit : 0);
        if (!isOverDish)
            return;

        if (IsEnough)
            kitchen.Steps.EditStep(kind.Step);
        if (!kind.IsShaded)
            return;

        float distance = Topping.DistanceOnDome(grains.Nozzle.AsVector2(), kitchen.Dish.Position.AsVector2() + new Vector2(0, 0.5f));
        grains.Light = Math.Max(Dimmest, (0.65f - distance) / 2 + 0.9f);
    }
}
