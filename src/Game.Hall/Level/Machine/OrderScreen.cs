using System.Numerics;
using Engine;

namespace GameScene;

/// <summary>The machine's screen: a place for each material of the order, with a mark on those that lie on the board.</summary>
public sealed class OrderScreen : Component
{
    private const float PlaceWidth = 1.2f, FlightTime = 0.5f, FlightPause = 0.1f;
    private const int TakesMaterial = HexCellCommonMethod.DoubleTap; // which covered and frozen materials refuse

    private readonly List<SceneObject> places = [];
    private int level;
    private IReadOnlyList<(int Kind, int Level)> wantedLater = [];
    private bool isReady;

    /// <summary>Whether the machine has taken what the order wants. The screen shows that until the next order.</summary>
    private bool isServed;

    private static AudioManager Audio => AudioManager.Instance;

    /// <summary>
    /// The template of one material. Its child "Found" marks one that lies on the board, and "Better" the level of one above the order.
    /// </summary>
    public Template Place { get; set; } = null!;

    public Template Flying { get; set; } = null!;

    public WorldText Words { get; set; } = null!;

    /// <summary>The animation that plays while a tap would make the drink.</summary>
    public Timeline Glow { get; set; } = null!;

    /// <summary>The animation of the machine at work.</summary>
    public Timeline Brewing { get; set; } = null!;

    /// <summary>The kinds of materials in the order.</summary>
    public IReadOnlyList<int> Wanted { get; private set; } = [];

    /// <param name="wantedLater">What later visitors want. The machine leaves it to them.</param>
    public void Show(int[] kinds, int level, IReadOnlyList<(int Kind, int Level)> wantedLater)
    {
        Wanted = kinds;
        this.level = level;
        this.wantedLater = wantedLater;
        isServed = false;
        places.ForEach(place => place.DestroyNow());
        places.Clear();

        foreach (var (i, kind) in kinds.Index())
        {
            var place = Place.Make(Object);
            place.LocalPosition = new Vector3((i - (kinds.Length - 1) / 2f) * PlaceWidth, 0, 0);
            place.Need<Sprite>("Picture").Source = CellContent.PictureOf(kind, level);
            place.ScaleTo(1, 0.35f).From(0.01f).Ease(Ease.OutBack).After(i * 0.1f);
            places.Add(place);
        }

        ShowReady(false);
    }

    /// <summary>Finds a material on the board for each place of the order.</summary>
    public void Find(List<HexCell> cells, List<HexCell> found)
    {
        found.Clear();
        foreach (int kind in Wanted)
        {
            var fitting = cells.Where(cell => cell.GetCellType(0) == kind && cell.GetCellLevel(0) >= level && !found.Contains(cell)
                && HexCellCommonMethod.IsCanClicked(cell, TakesMaterial)).OrderBy(cell => cell.GetCellLevel(0)).ToList();
            if (fitting.Count > 0)
                found.Add(ChoiceOf(kind, fitting));
        }
    }

    /// <summary>
    /// The best material that no later visitor needs. Later visitors who want no more than the lowest one don't count, as the lowest one
    /// will do for them. While somebody who wants more still lacks a material of this kind, the machine takes the lowest one, as the better
    /// ones may still be composed into what is lacking.
    /// </summary>
    /// <param name="fitting">The materials that will do, the lowest first.</param>
    private HexCell ChoiceOf(int kind, List<HexCell> fitting)
    {
        int lowest = fitting[0].GetCellLevel(0);
        var spare = fitting.ToList();
        foreach (var (_, wanted) in wantedLater.Where(later => later.Kind == kind && later.Level > lowest)
            .OrderByDescending(later => later.Level))
        {
            if (spare.Find(cell => cell.GetCellLevel(0) >= wanted) is not { } kept)
                return fitting[0];

            spare.Remove(kept);
        }

        return spare.LastOrDefault() ?? fitting[0];
    }

    /// <summary>The best material that the machine leaves to later visitors while it takes a lower one of that kind, or null.</summary>
    /// <param name="cells">All places of the board.</param>
    /// <param name="found">What <see cref="Find"/> has found.</param>
    public static HexCell? KeptForLater(List<HexCell> cells, List<HexCell> found) => cells
        .Where(cell => found.Exists(taken => taken.GetCellType(0) == cell.GetCellType(0) && taken.GetCellLevel(0) < cell.GetCellLevel(0))
            && !found.Contains(cell) && HexCellCommonMethod.IsCanClicked(cell, TakesMaterial))
        .MaxBy(cell => cell.GetCellLevel(0));

    /// <param name="found">What <see cref="Find"/> has found.</param>
    /// <param name="canServe">Whether a tap on the machine makes the drink.</param>
    public void ShowFound(List<HexCell> found, bool canServe)
    {
        TickOff(found);
        if (canServe != isReady)
            ShowReady(canServe);
    }

    private void TickOff(List<HexCell> found)
    {
        int next = 0; // the materials are found in the order of the places, and some places have none
        for (int i = 0; i < places.Count; i++)
        {
            bool isFound = next < found.Count && found[next].GetCellType(0) == Wanted[i];
            int reached = isFound ? found[next++].GetCellLevel(0) : 0;
            Switch(places[i].Need("Found"), isFound && reached == level);
            if (reached > level)
                places[i].Need<Sprite>("Better").Source = $"Hex/Board/Mark/{reached}";

            Switch(places[i].Need("Better"), reached > level);
        }
    }

    /// <summary>Marks on the board what the machine would take, so that nobody loses a good material by surprise.</summary>
    /// <param name="cells">All places of the board.</param>
    /// <param name="found">What <see cref="Find"/> has found.</param>
    public void MarkFound(List<HexCell> cells, List<HexCell> found)
    {
        foreach (var cell in cells)
            cell.kuaiChild?.ShowMark(found.Contains(cell) ? MarkOf(cell) : OrderMark.None);
    }

    private OrderMark MarkOf(HexCell taken) => taken.GetCellLevel(0) > level ? OrderMark.Better : OrderMark.Taken;

    /// <summary>Shows or hides a mark of the machine. It pops up when it comes.</summary>
    internal static void Switch(SceneObject mark, bool isShown)
    {
        if (mark.ActiveSelf == isShown)
            return;

        mark.ActiveSelf = isShown;
        if (isShown)
            mark.ScaleTo(1, 0.3f).From(0.2f).Ease(Ease.OutBack);
    }

    /// <summary>Takes the materials off the board and into the machine.</summary>
    public void Pour(List<HexCell> cells)
    {
        isServed = true;
        TickOff(cells);
        ShowReady(false);
        foreach (var (i, cell) in cells.Index())
        {
            var flying = Flying.Make();
            GameUtility.SetAllChildLayer(flying, "Layer2");
            flying.Get<Sprite>()!.Source = CellContent.PictureOf(cell.GetCellType(0), cell.GetCellLevel(0));
            flying.Position = cell.Object.Position with { Z = Object.Position.Z - 1 };
            flying.MoveTo(places[i].Position with { Z = Object.Position.Z - 1 }, FlightTime).Ease(Ease.InOutSine).After(i * FlightPause)
                .Then(() => flying.Destroy());
            cell.RemoveMaterial();
        }

        Audio.PlaySoundAsync(SoundAudioEnum.Zodizi_PutSound);
        Brewing.Replay();
    }

    private void ShowReady(bool canServe)
    {
        isReady = canServe;
        Words.Text = (Wanted.Count, canServe) switch
        {
            (0, _) => "今天\n只想坐坐",
            _ when isServed => "备好了",
            (_, true) => "可以上了",
            _ => $"都要 {level} 级",
        };
        Glow.Object.ActiveSelf = canServe;
        if (canServe)
            Audio.PlaySoundAsync(SoundAudioEnum.Zodizi_ComposeSound);
    }
}
