using System.Numerics;
using Engine;
using Gloabal;
using SkiaSharp;

namespace CookingScene;

/// <summary>A decoration that has been taken from the panel.</summary>
public sealed class Adornment : Component
{
    private const int Samples = 20;
    private const byte Visible = 32;
    private const float SmallestSide = 0.3f;

    public Sprite img { get; set; } = null!;

    /// <summary>The ring around it while it is handled.</summary>
    public SceneObject Select { get; set; } = null!;

    public string Id { get; private set; } = "";

    /// <summary>The id with its colour digit, as recipes name it.</summary>
    public string PictureName => img.Source[(img.Source.LastIndexOf('/') + 1)..];

    public Face Face => new(PictureName, Object.LocalPosition.AsVector2(), Size);

    public BoxCollider2D Outline => img.Get<BoxCollider2D>()!;

    public float Size
    {
        get => img.Object.LocalScale.X;
        set => img.Object.LocalScale = new Vector3(value, value, 1);
    }

    public float Turn
    {
        get => img.Object.LocalAngles.Z;
        set => img.Object.LocalAngles = new Vector3(0, 0, value);
    }

    public void Show(Pdata entry)
    {
        Id = entry.id;
        img.Picture = World.Pictures.Find(entry.Picture);
        img.Tint = TintedAdorn.TintOf(Id);
        if (img.Picture is { } picture)
            FitOutline(picture);
    }

    public void Recolour(int index, SKColor colour)
    {
        if (TintedAdorn.Contains(Id))
            img.Tint = colour;
        else
            img.Picture = World.Pictures.Find(AdornColors.PictureOf(Id, $"{index}"));
    }

    public void ImgSelectAc()
    {
        img.Object.LocalPosition = new Vector3(0, -0.5f, 0);
        img.Object.MoveYTo(0, 0.3f).Ease(Ease.OutBack);
        Select.LocalScale = new Vector3(0.01f);
        ShowRing(0.1f);
    }

    public void ShowRing(float delay = 0)
    {
        Select.StopTweens();
        Select.TurnTo(new Vector3(0, 0, -360), 10).Relative().Ease(Ease.Linear).Loop();
        Select.ScaleTo(1, 0.2f).Ease(Ease.OutBack).After(delay);
    }

    public void HideRing()
    {
        Select.StopTweens();
        Select.ScaleTo(0, 0.2f).Ease(Ease.InSine);
    }

    /// <summary>Hops off to a side, -1 or 1, and is gone after 0.3 seconds.</summary>
    public void ImgDestroyAc(int side)
    {
        Outline.IsOn = false;
        HideRing();
        img.Object.ScaleTo(0, 0.3f).Ease(Ease.OutQuad);
        img.Object.MoveXTo(2 * side * MathF.Sign(Object.Scale.X), 0.3f).Ease(Ease.OutQuad);
        img.Object.Parent!.MoveYTo(3, 0.15f).Ease(Ease.OutQuad).Loop(mode: LoopMode.PingPong);
        Object.Destroy(0.3f);
    }

    // Most pictures fill only a band of their square; the empty rest must not hide what lies below from the pointer.
    private void FitOutline(Picture picture)
    {
        using var image = picture.Rasterize(Samples, Samples);
        using var pixels = image.PeekPixels();
        var min = new Vector2(Samples);
        var max = Vector2.Zero;
        for (int i = 0; i < Samples * Samples; i++)
        {
            if (pixels.GetPixelColor(i % Samples, i / Samples).Alpha < Visible)
                continue;

            var at = new Vector2(i % Samples, Samples - 1 - i / Samples);
            min = Vector2.Min(min, at);
            max = Vector2.Max(max, at + Vector2.One);
        }

        var size = new Vector2(picture.Width, picture.Height) / World.PixelsPerUnit;
        Outline.Size = Vector2.Max((max - min) / Samples * size, new Vector2(SmallestSide));
        Outline.Centre = ((min + max) / 2 / Samples - new Vector2(picture.Pivot.X, picture.Pivot.Y)) * size;
    }
}
