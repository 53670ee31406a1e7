using System.Collections;
using System.Numerics;
using Engine;
using KVX;

namespace GameScene;

/// <summary>
/// The coffee machine beside the board. It shows what the visitor wants, and lights up as soon as all of it lies on the board; then
/// a tap on it makes the drink. It takes no single materials: whoever asks it for them gets none.
/// </summary>
public sealed class MakeZodiziController : SingletonMonoScene<MakeZodiziController>
{
    private const float MakingTime = 0.9f;
    private const int FirstServedField = 7, ServedFields = 3; // of a lesson's board

    private readonly List<HexCell> found = [];

    /// <summary>False while the next visitor is on their way.</summary>
    [NotASetting]
    public bool mReady { get; private set; } = true;

    /// <summary>A tap sends the present visitor on, whatever lies on the board.</summary>
    [NotASetting]
    public bool mSkip { get; set; }

    /// <summary>Shows the order; a machine made without a scene has none.</summary>
    public OrderScreen? Screen { get; set; }

    /// <summary>What of the order doesn't lie on the board yet, for whoever gives the player a hint.</summary>
    public OrderNeeds? Missing
    {
        get
        {
            if (Screen == null) return null;
            var kinds = Screen.Wanted.ToList();
            foreach (var cell in found) kinds.Remove(cell.GetCellType(0));
            Visitors.GetGameVisitorFood(out int level);
            return new([.. kinds], level);
        }
    }

    /// <summary>The order as it stands: a material is in place when it lies on the board.</summary>
    public List<Rule.GameVisitorZodiziInfo> Progress
    {
        get
        {
            if (Screen == null) return [];
            Screen.Find(HexGrid.Instance.GetHexCells(), found);
            Visitors.GetGameVisitorFood(out int level);
            var there = found.ConvertAll(cell => cell.GetCellType(0));
            return
            [
                .. Screen.Wanted.Select(kind =>
                    new Rule.GameVisitorZodiziInfo { type = kind, level = level, had = there.Remove(kind) ? 1 : 0 })
            ];
        }
    }

    private static VisitorsController Visitors => VisitorsController.Instance;

    private bool HasAll => Screen != null && Screen.Wanted.Count > 0 && found.Count == Screen.Wanted.Count;

    /// <summary>Makes the drink unasked, for a player who has no move left. Null while something of it is missing.</summary>
    public IEnumerator? ServeIfComplete()
    {
        if (Screen == null || !mReady) return null;
        Screen.Find(HexGrid.Instance.GetHexCells(), found);
        return HasAll ? Serve() : null;
    }

    public void SetZodiziReady(bool isReady) => mReady = isReady;

    public bool IsZodiziReady() => mReady;

    public void ShowSkip(bool isShown) => mSkip = isShown;

    public bool IsCanSkip() => mSkip;

    /// <summary>Shows the order of the visitor who has come.</summary>
    /// <param name="kinds">The materials that they want, a number each.</param>
    /// <param name="level">The level that each must have.</param>
    public void InitMakeZodiziPanel(int[] kinds, int level)
    {
        Log.Info("InitMakeZodiziPanel");
        found.Clear();
        Screen?.Show([.. kinds.Where(kind => kind > 0)], level);
        if (!GuideController.Instance.IsBeingGameGuide()) return;
        string[] fields = GuideController.Instance.GetGameZodiziArchiving().Split(',');
        foreach (string field in fields.Skip(FirstServedField).Take(ServedFields))
            if (int.TryParse(field, out int served) && served >= level) Visitors.AddGetFoodLevel(served);
    }

    public void SetMakeZodiziInfoByArchiving(string info) { }

    public void SetZodiziType(int type) { }

    public void SetQuality(int quality) { }

    public void DeleteZodizi() { }

    public void PlayChangeSceneFlayFood(Vector3 position, int index) { }

    public bool PutSource2Cup(HexCell cell) => false;

    public List<int> GetFoodTypes(bool isIncludeExist) => [];

    public string GetMakeZodiziArchiving() => "";

    public int[]? GetLeftNeedMaterial() => null;

    public bool IsNeedMaterial(int type, int level, bool isIncludeExist)
    {
        Visitors.GetGameVisitorFood(out int wanted);
        return GetFoodTypes(isIncludeExist).Contains(type) && level >= wanted;
    }

    protected override void Enabled() => GestrueController.OnTapEventHandler += OnTapEvent;

    protected override void Disabled() => GestrueController.OnTapEventHandler -= OnTapEvent;

    protected override void Tick()
    {
        if (Screen == null || !mReady || HexGrid.Instance is not { } board || board.IsMapLocked()) return;
        Screen.Find(board.GetHexCells(), found);
        Screen.ShowFound(found, HasAll || mSkip);
    }

    private void OnTapEvent(Vector2 screenPosition)
    {
        if (!GameUtility.IsClicked(new Vector3(screenPosition, 0), Object)) return;
        bool isCheat = GameCanvasController.Instance.IsCheat;
        if (!isCheat && (HexGrid.Instance.IsMapLocked() || !mReady || !(mSkip || HasAll) || Visitors.GetGameVisitorStep() < 1)) return;
        Run(Serve());
    }

    private IEnumerator Serve()
    {
        var lesson = GuideController.Instance;
        if (lesson.IsBeingGameGuide()) HexGrid.Instance.Run(HexGrid.Instance.UpdateGuide(true));
        // The last words of a lesson lead on to the next visitor themselves.
        return Serve(sendsOn: !lesson.SendsVisitorOn);
    }

    private IEnumerator Serve(bool sendsOn)
    {
        // The day may go on at the counter, where nobody could put an item back.
        PropertyController.Instance.PutBack();
        // Nobody moves what is being poured.
        mReady = false;
        mSkip = false;
        if (HasAll)
        {
            foreach (var cell in found) Visitors.AddGetFoodLevel(cell.GetCellLevel(0));
            Screen!.Pour(found);
            found.Clear();
            yield return Wait.Seconds(MakingTime);
        }
        if (!sendsOn) yield break;
        Visitors.UpdateGameVisitor();
        Visitors.Run(Visitors.ShowNextGameVisitor(0));
    }
}
