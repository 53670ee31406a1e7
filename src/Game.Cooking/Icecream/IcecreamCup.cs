using System.Numerics;
using Engine;
using SkiaSharp;

namespace CookingScene;

/// <summary>A cup and the ice cream in it. Balls land freely on a plate; the other cups have numbered slots for them.</summary>
public sealed class IcecreamCup : Component
{
    /// <summary>Part of the name of every collider on which sprinkles and fruit hold.</summary>
    public const string BallName = "冰淇淋球";

    /// <summary>What a pour of soft-serve counts as: more balls than any cup or recipe has.</summary>
    private const int Poured = 99;
    private const float LeastGap = 0.3f;

    private static readonly SKColor[] flavours = [0xfffa9bb0, 0xff8cb43c, 0xffffd86a, 0xfffff6e2, 0xffbfb0ee, 0xffb07a52];
    private static readonly Vector2[] fruitPlaces =
        [new(0, 0.34f), new(-0.24f, 0.2f), new(0.24f, 0.2f), new(0, 0.06f), new(-0.26f, -0.08f), new(0.26f, -0.08f)];

    private readonly List<SceneObject> balls = [];

    /// <summary>Where the balls on a plate lie, in its own coordinates. One that still falls has its place already.</summary>
    private readonly List<Vector3> places = [];

    /// <summary>The cups: first the plates, then the glasses, then the wafers.</summary>
    private const int LastPlate = 2, TallGlass = 3, WideGlass = 4, FirstWafer = 5;

    public int cupid { get; set; }

    /// <summary>The cloth's height in the decoration view; a tall cup stands lower.</summary>
    public float ClothHeight { get; set; }

    /// <summary>Half the height of the photo of a cup that is no plate.</summary>
    public float PhotoSize { get; set; }

    public int CreamCount { get; private set; }

    public bool IsPlate => cupid <= LastPlate;

    public bool TakesSoftServe => cupid >= FirstWafer && CreamCount == 0;

    /// <summary>Where balls may land on a plate.</summary>
    public SceneObject? Landing => Body.Find("盘子");

    /// <summary>The parent of sprinkles, fruit and soft-serve.</summary>
    public SceneObject Toppings => Body.Need("锚点");

    /// <summary>The middle of the ball that came last, which nothing covers.</summary>
    public Vector2 Peak => balls[^1].Position.AsVector2();

    private SceneObject Body => Object.Need("杯子");

    /// <summary>How many of the first balls lie under others, where no fruit fits.</summary>
    private int Covered => (cupid, CreamCount) switch
    {
        (TallGlass, 4) or (WideGlass, 2 or 5) or ( >= FirstWafer, 2 or 3) => CreamCount - 1,
        _ => 0,
    };

    public static string PictureOf(int flavour) => $"Kitchen/Icecream/ball{flavour}";

    public static SKColor ColourOf(SceneObject ball) => flavours[ball.Get<FaceData>()!.id - 1];

    public bool HasRoomAt(Vector2 point) =>
        !places.Exists(place => Vector2.Distance(Body.ToWorld(place).AsVector2(), point) < LeastGap);

    /// <summary>Puts a ball in its place. Null when the cup is full, or another ball is in the way.</summary>
    /// <param name="at">Where it lands on a plate.</param>
    public SceneObject? AddBall(int flavour, Vector2 at)
    {
        if ((IsPlate ? MakeBall(at) : Body.Find($"{BallName}{CreamCount + 1}")) is not { } ball)
            return null;

        ball.ActiveSelf = true;
        ball.Get<Sprite>()!.Source = PictureOf(flavour);
        Keep(ball, flavour);
        CreamCount++;
        return ball;
    }

    public void AddSoftServe(int flavour)
    {
        Keep(Body.Need(BallName + " 碰撞体"), flavour);
        CreamCount = Poured;
    }

    /// <summary>Switches the balls' colliders.</summary>
    public void OfferBalls(bool isOn, bool onlyUncovered)
    {
        for (int i = 0; i < balls.Count; i++)
            balls[i].Get<Collider2D>()!.IsOn = isOn && (!onlyUncovered || i >= Covered);
    }

    /// <summary>The first piece crowns a ball, and further ones gather around it.</summary>
    public static Vector2 NextFruitPlace(SceneObject ball, Func<Vector2, bool> isFree)
    {
        var all = fruitPlaces.Select(place => ball.ToWorld(new Vector3(place, 0)).AsVector2()).ToList();
        return all.Where(isFree).Append(all[0]).First();
    }

    private void Keep(SceneObject ball, int flavour)
    {
        ball.Get<FaceData>()!.id = flavour;
        balls.Add(ball);
    }

    private SceneObject? MakeBall(Vector2 at)
    {
        if (!HasRoomAt(at))
            return null;

        var ball = World.Templates.Make("Cooking/Icecream/Ball", Body);
        var place = Body.ToLocal(new Vector3(at, 0));
        places.Add(place);

        // Lower balls lie in front.
        ball.Name = BallName;
        ball.LocalPosition = place with { Z = 0.4f * place.Y - 0.5f };
        ball.LocalScale = new Vector3(0.9f);
        return ball;
    }
}
