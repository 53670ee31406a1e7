using System.Numerics;
using Engine;

namespace GameScene;

/// <summary>
/// The machine's screen: a place for each material of the order, with a mark on those that lie on the board. It glows while a tap would
/// make the drink, and shows how the machine takes the materials in.
/// </summary>
public sealed class OrderScreen : Component
{
    private const float PlaceWidth = 1.2f, FlightTime = 0.5f, FlightPause = 0.1f;

    private readonly List<SceneObject> places = [];
    private DrinkOrder? order;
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
    public IReadOnlyList<int> Wanted => order?.Kinds ?? [];

    private int WantedLevel => order?.Level ?? 0;

    public void Show(DrinkOrder order)
    {
        this.order = order;
        isServed = false;
        places.ForEach(place => place.DestroyNow());
        places.Clear();

        foreach (var (i, kind) in Wanted.Index())
        {
            var place = Place.Make(Object);
            place.LocalPosition = new Vector3((i - (Wanted.Count - 1) / 2f) * PlaceWidth, 0, 0);
            place.Need<Sprite>("Picture").Source = CellContent.PictureOf(kind, WantedLevel);
            place.ScaleTo(1, 0.35f).From(0.01f).Ease(Ease.OutBack).After(i * 0.1f);
            places.Add(place);
        }

        ShowReady(false);
    }

    /// <param name="found">What lies on the board for the order.</param>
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
            bool isFound = next < found.Count && found[next].Type == Wanted[i];
            int reached = isFound ? found[next++].Level : 0;
            Switch(places[i].Need("Found"), isFound && reached == WantedLevel);
            if (reached > WantedLevel)
                places[i].Need<Sprite>("Better").Source = $"Hex/Board/Mark/{reached}";

            Switch(places[i].Need("Better"), reached > WantedLevel);
        }
    }

    /// <summary>Shows or hides a mark of the machine. It pops up when it comes.</summary>
    internal static void Switch(SceneObject mark, bool isShown)
    {
        if (mark.ActiveSelf == isShown)
            return;

        mark.ActiveSelf = isShown;
        if (isShown)
            mark.ScaleTo(1, 0.3f).From(0.2f).Ease(Ease.OutBack);
    }

    private void ShowReady(bool canServe)
    {
        isReady = canServe;
        Words.Text = (Wanted.Count, canServe) switch
        {
            (0, _) => "今天\n只想坐坐",
            _ when isServed => "备好了",
            (_, true) => "可以上了",
            _ => $"都要 {WantedLevel} 级",
        };
        Glow.Object.ActiveSelf = canServe;
        if (canServe)
            Audio.PlaySoundAsync(SoundAudioEnum.Zodizi_ComposeSound);
    }

    /// <summary>Marks on the board what the machine would take, so that nobody loses a good material by surprise.</summary>
    public void MarkOnBoard(List<HexCell> cells, List<HexCell> found)
    {
        foreach (var cell in cells)
            cell.kuaiChild?.ShowMark(found.Contains(cell) ? MarkOf(cell) : OrderMark.None);
    }

    private OrderMark MarkOf(HexCell taken) => taken.Level > WantedLevel ? OrderMark.Better : OrderMark.Taken;

    /// <summary>Takes the materials off the board and into the machine.</summary>
    public void Pour(List<HexCell> found)
    {
        isServed = true;
        TickOff(found);
        ShowReady(false);
        foreach (var (i, cell) in found.Index())
        {
            var flying = Flying.Make();
            GameUtility.SetAllChildLayer(flying, "Layer2");
            flying.Get<Sprite>()!.Source = CellContent.PictureOf(cell.Type, cell.Level);
            flying.Position = cell.Object.Position with { Z = Object.Position.Z - 1 };
            flying.MoveTo(places[i].Position with { Z = Object.Position.Z - 1 }, FlightTime).Ease(Ease.InOutSine).After(i * FlightPause)
                .Then(() => flying.Destroy());
            cell.RemoveMaterial();
        }

        Audio.PlaySoundAsync(SoundAudioEnum.Zodizi_PutSound);
        Brewing.Replay();
    }
}
