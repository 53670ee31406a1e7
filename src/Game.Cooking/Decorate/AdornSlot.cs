using System.Numerics;
using Engine;
using Gloabal;

namespace CookingScene;

/// <summary>One of the sixteen places of the decoration panel, with its markers.</summary>
public sealed class AdornSlot : Component
{
    private static readonly Vector2 room = new(180, 125);

    public SceneObject faceButton { get; set; } = null!;

    public Sprite img { get; set; } = null!;

    public Sprite shadow { get; set; } = null!;

    /// <summary>The recipe asks for it.</summary>
    public SceneObject q1 { get; set; } = null!;

    /// <summary>The price tag.</summary>
    public SceneObject q2 { get; set; } = null!;

    /// <summary>On loan.</summary>
    public SceneObject q3 { get; set; } = null!;

    public WorldText qtext { get; set; } = null!;

    [NotASetting]
    public Pdata? Entry { get; private set; }

    public bool IsMirrored => Holder.LocalScale.X < 0;

    private SceneObject Holder => img.Object.Parent!;

    public void Show(Pdata? entry, float delay)
    {
        Entry = entry;
        Holder.LocalScale = Vector3.One;
        img.Picture = shadow.Picture = entry == null ? null : World.Pictures.Find(entry.Picture);
        PopUp(q1, entry is { top: true }, delay);
        PopUp(q2, entry?.type == AdornOffer.ForSale, delay);
        PopUp(q3, entry?.type == AdornOffer.OnLoan, delay);
        if (entry == null || img.Picture is not { } picture)
            return;

        float fit = Math.Min(1, Math.Min(room.X / picture.Width, room.Y / picture.Height));
        img.Object.LocalScale = shadow.Object.LocalScale = new Vector3(fit);
        img.Tint = TintedAdorn.TintOf(entry.id);
        qtext.Text = $"{entry.price}";
        img.Object.LocalPosition = new Vector3(0, 0.3f, 0);
        img.Object.MoveYTo(0, 0.5f + World.Random.Next(300) * 0.001f).Ease(Ease.OutBounce);
    }

    /// <summary>Every other decoration comes mirrored, which makes a pair of wings out of one.</summary>
    public void Flip() => Holder.LocalScale = new Vector3(-Holder.LocalScale.X, 1, 1);

    /// <summary>Gives way a little when the panel stops.</summary>
    public void Jolt()
    {
        float seconds = 0.1f + World.Random.Next(100) * 0.001f, rest = Object.LocalPosition.Y;
        Object.LocalPosition -= new Vector3(0, 0.05f, 0);
        Object.MoveYTo(rest + 0.05f, seconds).Ease(Ease.OutBack).After(0.5f);
        Object.MoveYTo(rest, seconds).Ease(Ease.OutBack).After(0.5f + seconds);
    }

    public void DropPriceTag()
    {
        q2.FadeTo(0, 0.7f).Ease(Ease.Linear);
        q2.ScaleTo(1.8f, 0.7f).Ease(Ease.OutBack);
    }

    private static void PopUp(SceneObject marker, bool isShown, float delay)
    {
        marker.StopTweens();
        marker.ActiveSelf = isShown;
        if (!isShown)
            return;

        marker.LocalScale = new Vector3(0.01f);
        marker.ScaleTo(1, 0.3f).Ease(Ease.OutSine).After(delay);
        marker.FadeTo(1, 0.1f).Ease(Ease.Linear).After(delay);
    }
}
