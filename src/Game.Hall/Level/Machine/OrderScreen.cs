using System.Numerics;
using Engine;

namespace GameScene;

/// <summary>The machine's screen: a place for each material of the order, with a mark on those that lie on the board.</summary>
public sealed class OrderScreen : Component
{
    private const float PlaceWidth = 0.72f, FlightTime = 0.5f, FlightPause = 0.1f;
    private const int TakesMaterial = HexCellCommonMethod.DoubleTap; // which covered and frozen materials refuse

    private readonly List<SceneObject> places = [];
    private int level;
    private bool isReady;

    private static AudioManager Audio => AudioManager.Instance;

    /// <summary>The template of one material; its child "Found" is the mark.</summary>
    public Template Place { get; set; } = null!;

    public Template Flying { get; set; } = null!;

    public WorldText Words { get; set; } = null!;

    /// <summary>The animation that plays while a tap would make the drink.</summary>
    public Timeline Glow { get; set; } = null!;

    /// <summary>The animation of the machine at work.</summary>
    public Timeline Brewing { get; set; } = null!;

    /// <summary>The kinds of materials in the order.</summary>
    public IReadOnlyList<int> Wanted { get; private set; } = [];

    public void Show(int[] kinds, int level)
    {
        Wanted = kinds;
        this.level = level;
        places.ForEach(place => place.DestroyNow());
        places.Clear();

        foreach (var (i, kind) in kinds.Index())
        {
            var place = Place.Make(Object);
            place.LocalPosition = new Vector3((i - (kinds.Length - 1) / 2f) * PlaceWidth, 0, 0);
            place.Need<Sprite>("Picture").Source = PictureOf(kind);
            place.ScaleTo(1, 0.35f).From(0.01f).Ease(Ease.OutBack).After(i * 0.1f);
            places.Add(place);
        }

        Words.Text = kinds.Length > 0 ? $"都要 {level} 级" : "今天只想坐坐";
        ShowReady(false);
    }

    /// <summary>Finds a material on the board for each place of the order, choosing the lowest level that is high enough.</summary>
    public void Find(List<HexCell> cells, List<HexCell> found)
    {
        found.Clear();
        foreach (int kind in Wanted)
        {
            HexCell? best = null;
            foreach (var cell in cells)
            {
                if (cell.GetCellType(0) != kind || cell.GetCellLevel(0) < level || found.Contains(cell))
                    continue;
                if (best?.GetCellLevel(0) <= cell.GetCellLevel(0) || !HexCellCommonMethod.IsCanClicked(cell, TakesMaterial))
                    continue;

                best = cell;
            }

            if (best != null)
                found.Add(best);
        }
    }

    public void ShowFound(List<HexCell> found, bool canServe)
    {
        Span<int> left = stackalloc int[10];
        foreach (var cell in found)
            left[cell.GetCellType(0)]++;

        for (int i = 0; i < places.Count; i++)
        {
            bool isFound = left[Wanted[i]]-- > 0;
            var mark = places[i].Need("Found");
            if (mark.ActiveSelf == isFound)
                continue;

            mark.ActiveSelf = isFound;
            if (isFound)
                mark.ScaleTo(1, 0.3f).From(0.2f).Ease(Ease.OutBack);
        }

        if (canServe != isReady)
            ShowReady(canServe);
    }

    /// <summary>Takes the materials off the board and into the machine.</summary>
    public void Pour(List<HexCell> cells)
    {
        ShowReady(false);
        foreach (var (i, cell) in cells.Index())
        {
            var flying = Flying.Make();
            GameUtility.SetAllChildLayer(flying, "Layer2");
            flying.Get<Sprite>()!.Source = PictureOf(cell.GetCellType(0));
            flying.Position = cell.Object.Position with { Z = Object.Position.Z - 1 };
            flying.MoveTo(places[i].Position with { Z = Object.Position.Z - 1 }, FlightTime).Ease(Ease.InOutSine).After(i * FlightPause)
                .Then(() => flying.Destroy());
            cell.RemoveMaterial();
        }

        Audio.PlaySoundAsync(SoundAudioEnum.Zodizi_PutSound);
        Brewing.Replay();
    }

    private static string PictureOf(int kind) => $"Hex/Material/{kind}";

    private void ShowReady(bool canServe)
    {
        isReady = canServe;
        Glow.Object.ActiveSelf = canServe;
        if (canServe)
            Audio.PlaySoundAsync(SoundAudioEnum.Zodizi_ComposeSound);
    }
}
