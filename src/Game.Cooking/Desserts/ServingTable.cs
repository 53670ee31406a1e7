using System.Numerics;
using Engine;

namespace CookingScene;

/// <summary>The cloth on which a plate, a paper and at last the dish are laid.</summary>
public sealed class ServingTable(DessertKitchen kitchen)
{
    public const string PlateName = "盘子";
    public const string PaperName = "油纸";

    private const string PlateStep = "选盘子";
    private const string PaperStep = "选垫纸";
    private const float GlowTime = 0.35f;
    private const float PaperSize = 0.58f;

    public static Vector2 Middle { get; } = new(3.98f, -2.8f);

    public SceneObject? Plate { get; private set; }

    public SceneObject? Paper { get; private set; }

    public static bool Holds(Vector2 point) => point.X is > 2 and < 6 && point.Y is > -4.5f and < -1.5f;

    /// <summary>An order comes with its own tray, and the shelf of plates is closed.</summary>
    public void LayForTakeout()
    {
        kitchen.AllTool.Need("外卖背景").ActiveSelf = true;
        Plate = kitchen.Setup.HasPlates ? kitchen.cloth.Need(PlateName) : null;
        Plate?.ActiveSelf = true;
    }

    /// <summary>Takes a plate or a paper from its pile.</summary>
    public void Take(SceneObject pile) => kitchen.Take(pile, pile.Name == PlateName ? "Plate_Up" : "Paper_Up");

    /// <summary>Lays the plate in the hand if it is over the cloth and no other lies there, and puts it back otherwise.</summary>
    public void DropPlate()
    {
        if (Plate == null && IsOverCloth)
            Plate = Lay(PlateStep, -0.01f);
        else
            kitchen.Hand.PutBack();
    }

    /// <summary>Lays the paper in the hand if it is over a bare plate, and puts it back otherwise.</summary>
    public void DropPaper()
    {
        if (Plate != null && Paper == null && IsOverCloth)
            Paper = Lay(PaperStep, -0.02f);
        else
            kitchen.Hand.PutBack();
    }

    private bool IsOverCloth => Holds(kitchen.Hand.Toolobj!.Position.AsVector2());

    private SceneObject Lay(string step, float depth)
    {
        var item = kitchen.Hand.Toolobj!;
        bool isPlate = step == PlateStep;
        int ingredient = item.Get<ToolScript>()!.toolid + (isPlate ? kitchen.Setup.PlateIdOffset : 0);
        kitchen.volume[ingredient] = 1;
        kitchen.Compare(ingredient);
        kitchen.PlayAudio(isPlate ? "Plate_Down" : "Paper_Up");

        // A cabinet dish needs a plate although its recipe has no such step; laying it is no mistake.
        if (!isPlate || kitchen.Steps.ListStr.Contains(PlateStep))
            kitchen.Steps.EditStep(step);

        kitchen.Hand.LetGo(canBeTakenAgain: false);
        item.Parent = kitchen.cloth;
        item.Position = item.Position with { Z = depth };
        item.MoveLocalTo(kitchen.cloth.ToLocal(new Vector3(Middle, depth)), 0.12f).Ease(Ease.OutSine);
        return item;
    }

    /// <summary>Lets the piles of plates glow, if a plate is what is missing on the cloth.</summary>
    public void AskForPlate()
    {
        if (kitchen.Setup.HasPlates && Plate == null && !kitchen.IsBurnt)
            LetGlow(PlateName, 1);
    }

    /// <summary>Lets the papers glow, if the recipe has one and the plate is bare. Once the dish lies there, none fits under it.</summary>
    public void AskForPaper()
    {
        if (Plate != null && Paper == null && kitchen.Steps.ListStr.Contains(PaperStep))
            LetGlow(PaperName, PaperSize);
    }

    /// <summary>Whether the dish that is let go here is served. Nothing can be added any more then.</summary>
    public bool TakesDish => (Plate != null || !kitchen.Setup.HasPlates) && Holds(kitchen.Dish.Position.AsVector2());

    /// <summary>Sets the dish in the hand down for good, and goes on to the decoration.</summary>
    /// <param name="name">The dish's name from now on, which no handler answers.</param>
    /// <param name="clothHeight">For a dish that needs another than the kitchen's usual one.</param>
    public void Serve(string name, Vector3 place, float? clothHeight = null)
    {
        kitchen.CookingStep = kitchen.Setup.ServedStep;
        kitchen.Dish.Name = name;
        kitchen.Dish.Parent = kitchen.cloth;
        kitchen.Hand.SetDown(place, 0.2f);
        kitchen.CloseUp.Zoom_Scene2(clothHeight);
    }

    /// <summary>Makes plate and paper parts of the dish, so that they are on its photo.</summary>
    public void JoinDish()
    {
        Plate?.Parent = kitchen.Dish;
        Paper?.Parent = kitchen.Dish;
    }

    /// <param name="size">That of the pile, seen beside one of plates.</param>
    private void LetGlow(string name, float size)
    {
        foreach (var tool in kitchen.AllTool.GetAllBelow<ToolScript>().Where(tool => tool.Name == name))
        {
            var pile = tool.Object.Parent!;
            var halo = kitchen.World.Templates.Make("Cooking/Dessert/Halo", pile);
            halo.LocalScale = new Vector3(size, size, 1);
            halo.FadeTo(0, GlowTime).From(1).Loop(4, LoopMode.PingPong);
            halo.Destroy(4 * GlowTime);
            pile.PunchScale(new Vector3(0.1f, 0.1f, 0), 0.6f, 4);
        }
    }
}
