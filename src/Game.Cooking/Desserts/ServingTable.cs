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

    /// <summary>The piles from which plate and paper were taken.</summary>
    private readonly Dictionary<SceneObject, SceneObject> piles = [];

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
    public void DropPlate() => Plate = Lay(isReady: true, Plate, -0.01f) ?? Plate;

    /// <summary>Lays the paper in the hand if it is over a bare plate, and puts it back otherwise.</summary>
    public void DropPaper() => Paper = Lay(isReady: Plate != null, Paper, -0.02f) ?? Paper;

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
        (Plate != null || !kitchen.Setup.HasPlates) && Holds(kitchen.Dish.Position.AsVector2()) && !kitchen.Recipe.AsksBeforeServing();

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

    private int IngredientOf(SceneObject item) =>
        item.Get<ToolScript>()!.toolid + (item.Name == PlateName ? kitchen.Setup.PlateIdOffset : 0);

    /// <summary>The tray of an order is no choice, and never wrong.</summary>
    private bool IsWrong(SceneObject laid) => piles.ContainsKey(laid) && kitchen.Recipe.IsMistake(IngredientOf(laid));

    /// <param name="laid">What lies there already. It makes room only if the dish would fail by it.</param>
    private SceneObject? Lay(bool isReady, SceneObject? laid, float depth)
    {
        var item = kitchen.Hand.Toolobj!;
        bool isPlate = item.Name == PlateName;
        int ingredient = IngredientOf(item);
        bool isWelcome = isReady && Holds(item.Position.AsVector2()) && (laid == null || IsWrong(laid));
        if (!isWelcome || kitchen.Recipe.AsksAboutChoice(isPlate ? "个盘子" : "张垫纸", ingredient))
        {
            kitchen.Hand.PutBack();
            return null;
        }

        if (laid != null)
            PutBack(laid);

        kitchen.volume[ingredient] = 1;
        kitchen.PlayAudio(isPlate ? "Plate_Down" : "Paper_Up");

        // A cabinet dish needs a plate although its recipe has no such step; laying it is no mistake.
        if (!isPlate || kitchen.Steps.ListStr.Contains(PlateStep))
            kitchen.Recipe.RecordChoice(isPlate ? PlateStep : PaperStep, ingredient);

        kitchen.Hand.LetGo(canBeTakenAgain: false);
        piles[item] = item.Parent!;
        item.Parent = kitchen.cloth;
        item.Position = item.Position with { Z = depth };
        item.MoveLocalTo(kitchen.cloth.ToLocal(new Vector3(Middle, depth)), 0.12f).Ease(Ease.OutSine);
        return item;
    }

    /// <summary>Sends a wrong plate or paper back to its pile.</summary>
    private void PutBack(SceneObject laid)
    {
        kitchen.volume[IngredientOf(laid)] = 0;
        laid.Parent = piles[laid];
        laid.Get<Collider2D>()!.IsOn = true;
        laid.Get<ToolScript>()!.Click_Tool(0);
    }
}
