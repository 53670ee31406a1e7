using System.Collections;
using System.Numerics;
using CookingScene;
using Engine;

/// <summary>
/// A thing in a kitchen that can be picked up. The game moves it with the pointer; this remembers where it belongs, and plays the
/// <see cref="ToolMoves"/> of its kind.
/// </summary>
public sealed class ToolScript : Component
{
    /// <summary>The depth of whatever is held.</summary>
    public const float HeldZ = -88888;

    private const int Pieces = 3;

    /// <summary>The share of its size that a thing loses for each unit that it is carried to the back.</summary>
    private const float Shrinking = 0.03f;

    // Cakes and cups come from a shelf, so where they were picked up says nothing.
    private const float CakeLevel = -2.39f;
    private const float CupLevel = -2.8f;

    private bool knowsStart;

    /// <summary>Its number in scenes and recipes.</summary>
    public int toolid { get; set; }

    public ToolKind Kind => ToolKinds.Of(toolid);

    /// <summary>The picture.</summary>
    public SceneObject toolobj { get; set; } = null!;

    public SceneObject shadow { get; set; } = null!;

    /// <summary>The second picture, of tools that change their look in the hand.</summary>
    public SceneObject? toolobj2 { get; set; }

    /// <summary>The pieces that a bowl or shaker gives out, one of them at a time.</summary>
    public SceneObject[] objz { get; set; } = [];

    /// <summary>The piece that is in use.</summary>
    public int index { get; set; }

    [NotASetting]
    public bool isClick { get; set; }

    public Vector3 StartPosition { get; private set; }

    public float StartScale { get; private set; }

    /// <summary>The picture's order of drawing at rest.</summary>
    public int StartLayer { get; private set; }

    public Vector3 ToolStartPosition { get; private set; }

    public Vector3 ToolStartRotate { get; private set; }

    public Vector3 shadowStartPosition { get; private set; }

    public Vector3 shadowStartRotate { get; private set; }

    public Vector3 shadowStartScale { get; private set; }

    private bool GivesFruit => Kind == ToolKind.FruitBowl;

    /// <summary>The height at which a carried thing has its own size, and how fast it gets smaller above.</summary>
    private (float Level, float Rate) Perspective => Kind switch
    {
        ToolKind.Doughnut or (>= ToolKind.IceShovel and <= ToolKind.Cutlery) => (StartPosition.Y, Shrinking),
        ToolKind.Cupcake => (CakeLevel, Shrinking),
        ToolKind.CoffeeCup => (CupLevel, Shrinking),
        ToolKind.IcecreamCup => (StartPosition.Y, Shrinking / 2),
        _ => (0, 0),
    };

    /// <summary>Picks the tool up, or with 0 puts it back.</summary>
    /// <param name="cooking">"Icecream" where that kitchen holds its toppings at a place of its own.</param>
    public void Click_Tool(int up, string cooking = "")
    {
        RememberStart();
        foreach (var part in (ReadOnlySpan<SceneObject?>)[toolobj, toolobj2, shadow, Object])
            part?.StopTweens();

        StopRoutines();
        isClick = up != 0;
        if (isClick)
        {
            Object.Position = Object.Position with { Z = HeldZ };
            new ToolMoves(this).PickUp(isIcecream: cooking == "Icecream");
        }
        else
        {
            new ToolMoves(this).PutBack();
        }
    }

    /// <summary>Returns to the pose for pouring.</summary>
    public void recovery() => Object.Glide(ToolMoves.PouringPlace, 0.2f);

    /// <summary>Hops towards the place to which it has to be dragged. What is hidden in its pot at rest shows itself meanwhile.</summary>
    public void HopTowards(Vector2 place)
    {
        bool isHidden = !toolobj.ActiveSelf;
        toolobj.ActiveSelf = true;
        Object.HopTowards(place);
        if (isHidden)
            After(KitchenMoves.HopTime, () => toolobj.ActiveSelf = isClick);
    }

    /// <summary>Takes the next piece of fruit.</summary>
    public void AddObjz()
    {
        if (!GivesFruit)
            return;

        index = (index + 1) % Pieces;
        for (int i = 0; i < Pieces; i++)
            objz[i].ActiveSelf = i == index;
    }

    public void ShowShadow(bool show)
    {
        shadow.ActiveSelf = show;
        shadow.LocalScale = toolobj.LocalScale * 1.1f;
    }

    /// <summary>Settles the shadow of a tool that stays where it was dropped.</summary>
    public void ShadowDown() => shadow.Glide(shadowStartPosition.AsVector2(), 0.1f);

    /// <summary>Lets the picture hover until the tool is next picked up or put back.</summary>
    public IEnumerator float_ac()
    {
        yield return Wait.Seconds(0.4f);
        toolobj.MoveYTo(toolobj.LocalPosition.Y + 0.2f, 4).Ease(Ease.InOutQuad).Loop(mode: LoopMode.PingPong);
        shadow.MoveXTo(shadow.LocalPosition.X + 0.1f, 4).Ease(Ease.InOutQuad).Loop(mode: LoopMode.PingPong);
    }

    public static IEnumerator EditLayer(Visual? sprite, int order, float delay)
    {
        if (delay > 0)
            yield return Wait.Seconds(delay);

        sprite?.Order = order;
    }

    protected override void Started()
    {
        if (!knowsStart)
            StartLayer = toolobj?.Get<Visual>()?.Order ?? 0;
        if (!GivesFruit)
            return;

        foreach (var piece in objz)
            piece.ActiveSelf = false;
    }

    /// <summary>What is carried towards the back of the counter gets smaller.</summary>
    protected override void Tick()
    {
        if (!isClick)
            return;

        var (level, rate) = Perspective;
        if (rate == 0)
            return;

        float size = StartScale * (1 + (rate * (level - Object.Position.Y)));
        Object.LocalScale = new Vector3(size, size, 1);
    }

    private void RememberStart()
    {
        if (knowsStart)
            return;

        knowsStart = true;
        StartPosition = Object.LocalPosition;
        StartScale = Object.LocalScale.X;
        ToolStartPosition = toolobj.LocalPosition;
        ToolStartRotate = toolobj.LocalAngles;
        shadowStartPosition = shadow.LocalPosition;
        shadowStartRotate = shadow.LocalAngles;
        shadowStartScale = shadow.LocalScale;
    }
}
