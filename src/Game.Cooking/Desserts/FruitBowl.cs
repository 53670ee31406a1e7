using System.Numerics;
using Engine;

namespace CookingScene;

/// <summary>
/// Sets pieces of fruit on the dish, one for each tap in the close-up. The piece that hangs ready can also be dragged there.
/// </summary>
public sealed class FruitBowl(DessertKitchen kitchen)
{
    private const string Piece = "Cooking/Dessert/FruitPiece";
    private const float DropHeight = 1.5f;

    private const int FirstFruit = 20;

    /// <summary>How near a press has to be to take hold of the piece that hangs ready.</summary>
    private const float Reach = 0.22f;

    /// <summary>Two pieces that are nearer to each other would lie in the same place.</summary>
    private const float SamePlace = 0.03f;

    /// <summary>The places of all pieces on the dish.</summary>
    private readonly List<Vector2> taken = [];

    private int wanted;

    /// <summary>The pieces that were set since the bowl was taken.</summary>
    private int addcount;
    private SceneObject? carried;
    private Vector3 carriedFrom;
    private Vector2 graspedAt;

    /// <summary>The steps of the recipes, by ingredient id from 20 on. The lemon, 26, is in no recipe and has none.</summary>
    public static IReadOnlyList<string> Names { get; } = ["樱桃", "蓝莓", "树莓", "草莓", "巧克力", "芒果"];

    public bool IsHeld => kitchen.Hand.Kind == ToolKind.FruitBowl;

    private int Ingredient => ToolKinds.ContentOf(kitchen.Hand.ToolID);

    public void Take(SceneObject bowl, string cooking = "")
    {
        kitchen.Take(bowl, "Zodizi_PickUp", cooking);
        kitchen.CloseUp.Zoom_Scene(true);
        wanted = kitchen.Steps.GetParticles(Ingredient);
        addcount = 0;
    }

    /// <summary>Whether the press at a point takes hold of the piece that hangs ready.</summary>
    public bool Grasp(Vector2 at)
    {
        if (!IsHeld || !kitchen.CloseUp.iszoom)
            return false;

        var bowl = kitchen.Hand.Tool!;
        var ready = bowl.objz[bowl.index];
        if (Vector2.Distance(ready.Position.AsVector2(), at) > Reach)
            return false;

        carried = ready;
        carriedFrom = ready.LocalPosition;
        graspedAt = at;
        return true;
    }

    public void Carry(Vector2 to) => carried?.Position = new Vector3(to, carried.Position.Z);

    /// <summary>Hangs the carried piece up again. True if it was dragged somewhere, and so is to land there.</summary>
    public bool LetGo(Vector2 at)
    {
        if (carried == null)
            return false;

        carried.LocalPosition = carriedFrom;
        carried = null;
        return Vector2.Distance(graspedAt, at) > KitchenMoves.LongestTap;
    }

    /// <summary>Drops a piece into the cream, which wells up around it in its own colour.</summary>
    public void Set(SceneObject dishNode, Vector2 at, SkiaSharp.SKColor cream)
    {
        kitchen.PlayAudio("Fruit_Down");

        // Lower pieces lie in front.
        var place = new Vector3(at, 100 * at.Y - 100);
        var piece = NextPiece(dishNode, place);
        taken.Add(at);
        piece.MoveLocalTo(dishNode.ToLocal(place), 0.1f).Ease(Ease.InSine).Then(() =>
        {
            var dent = piece.Need<Sprite>("dent");
            dent.Object.ActiveSelf = true;
            dent.Tint = cream;
            piece.PunchScale(new Vector3(0.2f, -0.2f, 0), 0.3f);
        });

        kitchen.volume[Ingredient]++;
        kitchen.Compare(Ingredient);
        addcount++;
        if (2 * addcount > wanted && Names.ElementAtOrDefault(Ingredient - FirstFruit) is { } step)
            kitchen.Steps.EditStep(step);
    }

    /// <summary>Whether no piece lies at a place.</summary>
    public bool IsFree(Vector2 place) => !taken.Exists(one => Vector2.Distance(one, place) < SamePlace);

    /// <summary>Lets a piece fall beside the dish, where it is lost.</summary>
    public void Miss(SceneObject dishNode, Vector2 at, bool isBehind)
    {
        kitchen.PlayAudio("Fruit_Down2");
        var piece = NextPiece(dishNode, new Vector3(at, isBehind ? 0.5f : -9999));
        piece.MoveTo(piece.Position with { Y = isBehind ? at.Y - 0.5f : -3 }, 0.6f).Ease(Ease.OutBounce);
        piece.FadeTo(0, 0.3f).Ease(Ease.Linear).After(0.6f).Then(piece.Destroy);
    }

    private SceneObject NextPiece(SceneObject dishNode, Vector3 above)
    {
        var bowl = kitchen.Hand.Tool!;
        var shown = bowl.objz[bowl.index];
        var piece = kitchen.World.Templates.Make(Piece, dishNode);
        var fruit = piece.Need<Sprite>("fruit");
        fruit.Source = shown.Get<Sprite>()!.Source;
        fruit.Object.LocalAngles = shown.LocalAngles;
        piece.Position = above + new Vector3(0, DropHeight, 0);
        bowl.AddObjz();
        return piece;
    }
}
