using System.Collections;
using System.Numerics;
using Engine;
using SkiaSharp;

namespace CookingScene.Coffee;

/// <summary>A cup as it looks: the colours of what is in it, and the timelines that fill, tip and pack it.</summary>
public sealed class CoffeeCup : Component
{
    private const float Blending = 1.5f;

    private static readonly SKColor water = new(201, 242, 237, 128);
    private static readonly SKColor milk = new(255, 247, 232);
    private static readonly SKColor espressoSide = new(84, 36, 0);
    private static readonly SKColor milkSide = new(240, 226, 204);
    private static readonly SKColor latteSide = new(196, 140, 90);

    private Routine? sway;

    /// <summary>The kind of cup.</summary>
    public int cupid { get; set; }

    /// <summary>The size at which it stands on the bench.</summary>
    public float benchScale { get; set; } = 0.8f;

    /// <summary>A glass shows its drink from the side, and is too narrow for latte art.</summary>
    public bool IsGlass => Side.Count > 0;

    public Timeline Filling => Object.Need<Timeline>("animation1");

    /// <summary>Tips the cup from the side view to the view from above.</summary>
    public Timeline Tipping => Object.Need<Timeline>("animation2");

    public Timeline Packing => Object.Need<Timeline>("animation3");

    public Particles Splash => Part<Particles>("液面/水花");

    public Sprite DrawingBoard => Part<Sprite>("液面/液面/DrawingBoard");

    private SceneObject Surface => Part("液面/液面");

    private Sprite Img_w => Part<Sprite>("液面/液面/Img_w");

    private Sprite Img_b => Part<Sprite>("液面/液面/Img_b");

    private Sprite Img_y => Part<Sprite>("液面/液面/Img_y");

    private List<Sprite> Side => Part("液体").GetAllBelow<Sprite>();

    public SceneObject Part(string path) => Object.Need("cup/" + path);

    public T Part<T>(string path) where T : Component => Object.Need<T>("cup/" + path);

    /// <summary>Shows the first drop of liquid in an empty cup.</summary>
    public void Colour(Liquid liquid)
    {
        var (surface, tint, side) = liquid switch
        {
            Liquid.Espresso => (Img_b, new SKColor(166, 166, 166), espressoSide),
            Liquid.Water => (Img_w, water, new SKColor(153, 191, 186, 128)),
            _ => (Img_w, milk, milkSide),
        };
        surface.IsOn = true;
        surface.Tint = tint;
        Side.ForEach(part => part.Tint = side);
        Filling.Time = 0;
    }

    /// <summary>Lets a second liquid mix into the first.</summary>
    public void Mix(Liquid first, Liquid second)
    {
        switch (first, second)
        {
            case (Liquid.Water, Liquid.Espresso):
                Blend(Img_b, SKColors.White, espressoSide, delay: 0.6f);
                break;
            case (Liquid.Milk, Liquid.Espresso):
                Blend(Img_y, SKColors.White, latteSide, delay: 0.6f);
                break;
            case (Liquid.Espresso, Liquid.Water):
                Blend(Img_b, SKColors.White, new SKColor(51, 10, 0), delay: 0.4f);
                break;
            case (Liquid.Espresso, Liquid.Milk):
                Blend(Img_y, SKColors.White, latteSide, delay: 0.4f);
                break;
            case (Liquid.Water, Liquid.Milk):
                Blend(Img_w, milk, milkSide, delay: 0.4f);
                break;
        }

        if (IsGlass && (first == Liquid.Water || second == Liquid.Water))
            Part("液面/泡沫").ActiveSelf = false;
    }

    public void DissolveSauces()
    {
        Part("巧克力").FadeTo(0, 0.8f).Ease(Ease.Linear).After(0.3f);
        Part("焦糖").FadeTo(0, 0.8f).Ease(Ease.Linear).After(0.3f);
    }

    /// <summary>Lets the surface rock, and calm down once nothing disturbs it.</summary>
    public void Huang(Func<bool> isDisturbed)
    {
        Calm();
        sway = Run(Sway(isDisturbed));
    }

    public void Calm()
    {
        sway?.Stop();
        Surface.StopTweens();
        Surface.LocalAngles = Vector3.Zero;
    }

    /// <summary>From here on the board is the surface.</summary>
    public void Show(Texture board)
    {
        DrawingBoard.Picture = board.Picture;
        Img_w.IsOn = Img_b.IsOn = Img_y.IsOn = false;
    }

    private void Blend(Sprite surface, SKColor tint, SKColor side, float delay)
    {
        if (!surface.IsOn)
        {
            surface.IsOn = true;
            surface.Tint = tint.WithAlpha(0);
        }

        Turn(surface, tint);
        Side.ForEach(part => Turn(part, side));

        void Turn(Sprite sprite, SKColor to)
        {
            sprite.TintTo(to, Blending).Ease(Ease.Linear).After(delay);
            sprite.FadeTo(1, Blending).Ease(Ease.Linear).After(delay);
        }
    }

    private IEnumerator Sway(Func<bool> isDisturbed)
    {
        const int Widest = 5;
        Surface.TiltTo(Widest * -0.5f, 0.2f).Ease(Ease.InCubic);
        yield return Wait.Seconds(0.3f);

        for (int degrees = Widest; degrees >= 0; degrees -= isDisturbed() ? 0 : 1)
        {
            yield return Surface.TiltTo(degrees, 0.3f).Ease(Ease.InOutQuad);
            yield return Surface.TiltTo(-degrees, 0.3f).Ease(Ease.InOutQuad);
        }
    }
}
