using System.Numerics;
using Engine;
using KVX.Rule;
using QVFW;

namespace Gloabal;

/// <summary>
/// Keeps the entrances at a side of the screen in a drawer, so that the cafe itself is seen. All of them share the dot of the drawer's
/// handle. Only one that has just opened stands beside it, until it is visited.
/// </summary>
public sealed class EntranceDrawer : Component
{
    /// <summary>The tag of entrances where the player is asked for money. They stay inside and don't light the handle.</summary>
    public const string OfferTag = "offer";

    private const int MostColumns = 3;

    /// <summary>A drawer for a single thing would take as much room as the thing.</summary>
    private const int MostWithoutDrawer = 2;
    private const float OpeningTime = 0.2f;
    private const float SmallAtFirst = 0.7f;

    /// <summary>Names of entrances that have opened while the player played, until they are visited.</summary>
    private static readonly PerPlayer<HashSet<string>> newcomers = new(() => []);
    private static readonly PerPlayer<HashSet<string>> known = new(() => []);

    private readonly List<SceneObject> open = [];
    private readonly Predicate<SceneObject> isLitInside;

    public EntranceDrawer() => isLitInside = entrance => !IsOutside(entrance) && (CallsPlayer(entrance) || IsNewcomer(entrance));

    public bool IsOpen => card.ActiveSelf;

    // The hub arranges its entrances before it wakes what lies below it, so these are looked for when they are first needed.
    private SceneObject card => field ??= Object.Need("Card");

    private SceneObject panel => field ??= card.Need("Panel");

    private SceneObject handle => field ??= Object.Need("btn_drawer");

    private Image dot => field ??= handle.Need<Image>("reddot");

    private List<SceneObject> ranked => field ??= [.. panel.Children];

    /// <summary>Opens the drawer in which an entrance waits, if there is one.</summary>
    public static void Reveal(string entrance)
    {
        foreach (var drawer in World.Current.FindAll<EntranceDrawer>())
        {
            if (drawer.ranked.Exists(waiting => waiting.Name == entrance && waiting.ActiveSelf))
                drawer.Open();
        }
    }

    /// <summary>The player has been there: the entrance isn't new any more.</summary>
    public static void Visit(SceneObject entrance)
    {
        newcomers.Value.Remove(entrance.Name);
        entrance.Find("new")?.ActiveSelf = false;
    }

    public void Open()
    {
        if (IsOpen || !Object.Active)
            return;

        panel.Get<GridLayout>()!.Columns = Math.Clamp(panel.Children.Count(entrance => entrance.ActiveSelf), 1, MostColumns);
        card.ActiveSelf = true;
        card.LocalScale = new Vector3(SmallAtFirst, SmallAtFirst, 1);
        card.ScaleTo(1, OpeningTime).Ease(Ease.OutBack);
    }

    public void Close() => card.ActiveSelf = false;

    /// <summary>
    /// Puts the entrances that are open in the shop to their places. While the drawer is open nothing moves, as the player is about to tap.
    /// </summary>
    public void Arrange()
    {
        if (IsOpen)
            return;

        open.Clear();

        foreach (var entrance in ranked)
        {
            if (entrance.ActiveSelf)
                open.Add(entrance);
        }

        bool areFew = open.Count <= MostWithoutDrawer;
        PutOutside(areFew, areFew ? null : open.Find(IsNewcomer));
        Object.ActiveSelf = !areFew;
        ShowDot();
    }

    /// <summary>Marks entrances that have opened since the last look. Called whenever the shop's level has decided what is open.</summary>
    public void NoticeNewcomers()
    {
        // What is open when the hub is first seen is known to the player. The drawer's own name marks that look.
        bool isFirstLook = known.Value.Add(Object.Name);
        foreach (var entrance in ranked)
        {
            if (entrance.ActiveSelf && known.Value.Add(entrance.Name) && !isFirstLook)
                newcomers.Value.Add(entrance.Name);

            entrance.Find("new")?.ActiveSelf = IsNew(entrance);
        }
    }

    protected override void Created()
    {
        handle.Get<Button>()!.Clicked.Add(() =>
        {
            if (IsOpen)
                Close();
            else
                Open();
        });
    }

    /// <summary>Any touch ends the choice, whatever it meets. Only one on a form above, such as a guide, leaves the drawer open.</summary>
    protected override void Tick()
    {
        if (!IsOpen)
            return;

        if (UIManager.GetInstance().FrontPopup != null)
            Close();
        else if (World.Input.IsReleased && !IsCovered() && !IsOnHandle())
            Close();
    }

    protected override void Disabled() => Close();

    private static bool IsNew(SceneObject entrance) => newcomers.Value.Contains(entrance.Name);

    private static bool IsLit(SceneObject entrance) =>
        entrance.Find("reddot") is { ActiveSelf: true } || entrance.Find("reddot_icon_activity") is { ActiveSelf: true };

    private static bool IsNewcomer(SceneObject entrance) => entrance.Tag != OfferTag && IsNew(entrance);

    private static bool CallsPlayer(SceneObject entrance) => entrance.Tag != OfferTag && IsLit(entrance);

    private bool IsOnHandle() => World.Pointer.Hits is [var top, ..] && (top.Object == handle || top.Object.IsBelow(handle));

    private bool IsCovered() =>
        World.Pointer.UiHits > 0 && !World.Pointer.Hits[0].Object.IsBelow(Object.GetAbove<UIContext>()!.Object);

    private void PutOutside(bool areFew, SceneObject? first)
    {
        bool isInOrder = true;
        foreach (var entrance in ranked)
            isInOrder &= IsOutside(entrance) == (areFew || entrance == first);

        if (isInOrder)
            return;

        foreach (var entrance in ranked)
        {
            bool goesOutside = areFew || entrance == first;
            entrance.SetParent(goesOutside ? Object.Parent : panel, keepPlace: false);
            entrance.Index = goesOutside ? Object.Index : panel.Children.Count - 1;
        }
    }

    private bool IsOutside(SceneObject entrance) => entrance.Parent != panel;

    /// <summary>The handle only calls the player for what waits to be done inside, and not for offers.</summary>
    private void ShowDot() => dot.Object.ActiveSelf = open.Exists(isLitInside);
}
