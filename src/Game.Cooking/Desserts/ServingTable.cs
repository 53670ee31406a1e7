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

    /// <summary>Lays the plate in the hand if it is over the empty cloth, and puts it back otherwise.</summary>
    public void DropPlate() => Plate = Lay(Plate == null, kitchen.Hand.ToolID + kitchen.Setup.PlateIdOffset, -0.01f) ?? Plate;

    /// <summary>Lays the paper in the hand if it is over a bare plate, and puts it back otherwise.</summary>
    public void DropPaper() => Paper = Lay(Plate != null && Paper == null, kitchen.Hand.ToolID, -0.02f) ?? Paper;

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

    /// <summary>
    /// Whether the dish that is let go here is served. Nothing can be added any more then, so one that lacks something goes back once.
    /// </summary>
    public bool TakesDish() =>
        (Plate != null || !kitchen.Setup.HasPlates) && Holds(kitchen.Dish.Position.AsVector2()) && !kitchen.AsksForOpenStep();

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

    /// <summary>What lies on the cloth can't be taken back, and a wrong one costs the dish when all the work is done.</summary>
    private bool AsksAbout(SceneObject item, int ingredient) =>
        kitchen.IsMistake(ingredient)
        && kitchen.Asks(item.Name == PlateName ? "图上不是这个盘子哦，再看看图吧" : "图上不是这张垫纸哦，再看看图吧", ingredient);

    private SceneObject? Lay(bool isWelcome, int ingredient, float depth)
    {
        var item = kitchen.Hand.Toolobj!;
        if (!isWelcome || !Holds(item.Position.AsVector2()) || AsksAbout(item, ingredient))
        {
            kitchen.Hand.PutBack();
            return null;
        }

        bool isPlate = item.Name == PlateName;
        kitchen.volume[ingredient] = 1;
        kitchen.PlayAudio(isPlate ? "Plate_Down" : "Paper_Up");

        // A cabinet dish needs a plate although its recipe has no such step; laying it is no mistake.
        if (!isPlate || kitchen.Steps.ListStr.Contains(PlateStep))
            kitchen.Record(isPlate ? PlateStep : PaperStep);

        kitchen.Hand.LetGo(canBeTakenAgain: false);
        item.Parent = kitchen.cloth;
        item.Position = item.Position with { Z = depth };
        item.MoveLocalTo(kitchen.cloth.ToLocal(new Vector3(Middle, depth)), 0.12f).Ease(Ease.OutSine);
        return item;
    }
}
