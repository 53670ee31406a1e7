using System.Numerics;
using Engine;
using Gloabal;
using SkiaSharp;

namespace CookingScene;

/// <summary>A decoration that has been taken from the panel.</summary>
public sealed class Adornment : Component
{
    private const float SmallestSide = 0.3f;

    public Sprite img { get; set; } = null!;

    /// <summary>The ring around it while it is handled.</summary>
    public SceneObject Select { get; set; } = null!;

    public string Id { get; private set; } = "";

    /// <summary>The id with its colour digit, as recipes name it.</summary>
    public string PictureName => img.Source[(img.Source.LastIndexOf('/') + 1)..];

    /// <summary>What its picture shows. Another colour doesn't change it.</summary>
    public AdornShape Shape { get; private set; } = null!;

    /// <summary>Its scale on the food; below 0 in width when it is mirrored.</summary>
    public Vector2 Scale { get; set; } = Vector2.One;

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
        {
            Shape = new AdornShape(picture, World.PixelsPerUnit);
            FitOutline();
        }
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
    private void FitOutline()
    {
        Outline.Size = Vector2.Max(Shape.Max - Shape.Min, new Vector2(SmallestSide));
        Outline.Centre = (Shape.Min + Shape.Max) / 2;
    }
}
