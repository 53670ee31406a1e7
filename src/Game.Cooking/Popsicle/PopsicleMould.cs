using System.Collections;
using System.Numerics;
using Engine;
using SkiaSharp;

namespace CookingScene;

/// <summary>The mould as it fills, and the popsicle from it. It stands on its tip, so the first layer ends up on top.</summary>
public sealed class PopsicleMould : Component
{
    public const int Layers = 6;

    private const float Floor = -0.62f, LayerHeight = 0.2f, LayerSeconds = 0.8f;

    /// <summary>The bag that poured each layer, counted from the first bag.</summary>
    private readonly int[] bags = new int[Layers];

    /// <summary>The colours of the six bags.</summary>
    public SKColor[] Creams { get; set; } = [];

    /// <summary>The mould itself; its children "1" to "6" are the layers.</summary>
    public SceneObject Form { get; set; } = null!;

    /// <summary>What comes out, with the same numbered children.</summary>
    public SceneObject Popsicle { get; set; } = null!;

    /// <summary>The top of the cream.</summary>
    public Sprite Surface { get; set; } = null!;

    /// <summary>Hangs from the bag's tip, and is one unit long.</summary>
    public Sprite Stream { get; set; } = null!;

    public SceneObject Stick { get; set; } = null!;

    /// <summary>Stands beside the mould until it is full, with the cream that the recipe has at each height.</summary>
    public SceneObject Plan { get; set; } = null!;

    /// <summary>How many layers are in, with the one that is rising.</summary>
    public int CreamLayer { get; private set; }

    public bool IsFull => CreamLayer == Layers;

    private float Level => Floor + CreamLayer * LayerHeight;

    private Vector3 StreamScale => new(1, Stream.Object.LocalPosition.Y - Level, 1);

    /// <param name="layers">The ingredient ids of the recipe's layers: ten times the number and the colour.</param>
    public void ShowPlan(IEnumerable<int> layers)
    {
        foreach (int layer in layers)
            Plan.Need<Sprite>($"{layer / 10}").Tint = Creams[layer % 10];

        Plan.ActiveSelf = true;
    }

    /// <summary>The stream falls, and its colour spreads over the surface.</summary>
    public IEnumerator StartStream(int colour)
    {
        Stream.Tint = Creams[colour];
        Stream.Object.ActiveSelf = true;
        Stream.Object.LocalScale = new Vector3(1, 0, 1);
        Stream.Object.ScaleTo(StreamScale, 0.4f).Ease(Ease.InQuad);
        yield return Wait.Seconds(0.4f);
        Surface.Tint = Creams[colour];
        Surface.Object.ActiveSelf = true;
        Surface.Object.LocalScale = new Vector3(0, 0, 1);
        Surface.Object.Grow(1, 0.5f);
        yield return Wait.Seconds(0.5f);
    }

    public IEnumerator Rise(int colour)
    {
        bags[CreamLayer] = colour;
        if (CreamLayer > 0 && bags[CreamLayer - 1] != colour)
            BlurSeam();

        var side = Form.Need<Sprite>($"{++CreamLayer}");
        side.Tint = Popsicle.Need<Sprite>($"{CreamLayer}").Tint = Creams[colour];
        side.Object.ScaleTo(Vector3.One, LayerSeconds).Ease(Ease.Linear);
        Surface.Object.MoveYTo(Level, LayerSeconds).Ease(Ease.Linear);
        Stream.Object.ScaleTo(StreamScale, LayerSeconds).Ease(Ease.Linear);
        yield return Wait.Seconds(LayerSeconds);
    }

    public void StopStream() => Stream.Object.ScaleTo(StreamScale with { X = 0 }, 0.12f);

    /// <param name="from">Where the stick was held.</param>
    public void Insert(Vector2 from)
    {
        Stick.ActiveSelf = true;
        Stick.Position = new Vector3(from, Stick.Position.Z);
        Stick.Glide(new Vector2(0, 1.5f), 0.2f);
        Stick.GlideY(0.5f, 0.4f).After(0.2f);
    }

    /// <summary>Swaps the mould for the popsicle, which still stands on its tip.</summary>
    public void TurnOut()
    {
        Form.Parent!.ActiveSelf = false;
        Popsicle.Parent!.ActiveSelf = true;
    }

    /// <summary>Turns the popsicle upright on its way to the board.</summary>
    public void Somersault()
    {
        Popsicle.TiltBy(-180, 0.4f).Ease(Ease.OutCubic);
        Popsicle.MoveXTo(2, 0.4f).Ease(Ease.InOutSine);
        Popsicle.MoveXTo(0, 0.3f).Ease(Ease.InOutSine).After(0.4f);
        Popsicle.GlideY(0.5f, 0.4f);
        Popsicle.MoveYTo(0, 0.3f).Ease(Ease.OutBounce).After(0.8f);

        var shadow = Object.Need("影子/雪糕影子");
        shadow.ActiveSelf = true;
        shadow.FadeTo(1, 0.2f).Ease(Ease.Linear).After(0.7f);
    }

    /// <summary>The cream below runs a little into the one that is poured on it.</summary>
    private void BlurSeam()
    {
        var seam = Form.Need<Sprite>($"模糊/{CreamLayer}");
        seam.Tint = Creams[bags[CreamLayer - 1]];
        seam.Object.ActiveSelf = true;
        seam.Object.FadeTo(1, 0.5f).Ease(Ease.Linear).After(0.3f);
    }
}
