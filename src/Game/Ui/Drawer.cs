using Engine;

namespace Gloabal;

/// <summary>Keeps entrances at a side of the screen together, so that the room is seen. A handle opens and closes it.</summary>
public abstract class Drawer : Component
{
    /// <summary>The tag of entrances where the player is asked for money. They don't light the handle.</summary>
    public const string OfferTag = "offer";

    private const float OpeningTime = 0.2f;
    private const float SmallAtFirst = 0.7f;

    public bool IsOpen => Card.ActiveSelf;

    // Entrances are arranged before their drawer wakes, so these are looked for when they are first needed.
    protected SceneObject Card => field ??= Object.Need("Card");

    protected SceneObject Handle => field ??= Object.Need("btn_drawer");

    public virtual void Open()
    {
        Card.ActiveSelf = true;
        Grow(Card);
    }

    public virtual void Close() => Card.ActiveSelf = false;

    protected override void Created() => Handle.GetBelow<Button>()!.Clicked.Add(() =>
    {
        if (IsOpen)
            Close();
        else
            Open();
    });

    protected static void Grow(SceneObject thing) => thing.ScaleTo(1, OpeningTime).From(SmallAtFirst).Ease(Ease.OutBack);
}
