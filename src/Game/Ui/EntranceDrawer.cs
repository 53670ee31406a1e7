using Engine;
using KVX.Rule;
using QVFW;

namespace Gloabal;

/// <summary>
/// Keeps the entrances of the hub. All of them share the dot of the drawer's handle. Only one that has just opened stands beside it, until
/// it is visited, unless it is an offer.
/// </summary>
public sealed class EntranceDrawer : Drawer
{
    private const int MostColumns = 3;

    /// <summary>A drawer for a single thing would take as much room as the thing.</summary>
    private const int MostWithoutDrawer = 2;

    /// <summary>Names of entrances that have opened while the player played, until they are visited.</summary>
    private static readonly PerPlayer<HashSet<string>> newcomers = new(() => []);
    private static readonly PerPlayer<HashSet<string>> known = new(() => []);

    private readonly List<SceneObject> open = [];
    private readonly Predicate<SceneObject> isLitInside;

    public EntranceDrawer() => isLitInside = entrance => !IsOutside(entrance) && (CallsPlayer(entrance) || IsNewcomer(entrance));

    private SceneObject panel => field ??= Card.Need("Panel");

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

    public override void Open()
    {
        if (IsOpen || !Object.Active)
            return;

        panel.Get<GridLayout>()!.Columns = Math.Clamp(panel.Children.Count(entrance => entrance.ActiveSelf), 1, MostColumns);
        base.Open();
    }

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

    private static bool IsNewcomer(SceneObject entrance) => entrance.Tag != OfferTag && IsNew(entrance);

    private static bool CallsPlayer(SceneObject entrance) => entrance.Tag != OfferTag && entrance.Find("reddot") is { ActiveSelf: true };

    private bool IsOnHandle() => World.Pointer.Hits is [var top, ..] && (top.Object == Handle || top.Object.IsBelow(Handle));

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
    private void ShowDot() => Handle.Need("reddot").ActiveSelf = open.Exists(isLitInside);
}
