using System.Collections;
using System.Numerics;
using Engine;
using KVX;

namespace GameScene;

/// <summary>
/// The coffee machine beside the board. It shows what the visitor wants, and lights up when all of it lies on the board; then a tap on the
/// machine makes the drink. Single materials can't be put in.
/// </summary>
public sealed partial class MakeZodiziController : SingletonMonoScene<MakeZodiziController>
{
    private const float MakingTime = 0.9f;
    private const int FirstServedField = 7, ServedFields = 3; // fields of a lesson's step that hold the served materials

    private readonly List<HexCell> found = [];

    private static HexGrid Board => HexGrid.Instance;
    private static GuideController Guides => GuideController.Instance;
    private static GameCanvasController Hud => GameCanvasController.Instance;
    private static VisitorsController Visitors => VisitorsController.Instance;

    /// <summary>Whether the machine can be used. Not while it works, or while the next visitor is on the way.</summary>
    [NotASetting]
    public bool mReady { get; private set; } = true;

    /// <summary>Whether a tap on the machine serves the present visitor, whatever lies on the board.</summary>
    [NotASetting]
    public bool mSkip { get; set; }

    /// <summary>The screen that shows the order. A machine without a scene has none.</summary>
    public OrderScreen? Screen { get; set; }

    public TipSign? Tips { get; set; }

    /// <summary>Whether the sign speaks of the tips. In a lesson it is silent until the player has earned something.</summary>
    private bool SpeaksOfTips => Visitors.HasTips && (Guides.IsPlayFree || (HasAll && TipRaise > 0));

    /// <summary>Whether a better material was possible when it was last counted, and on which board.</summary>
    private (int State, bool IsPossible)? better;

    /// <summary>By how many per cent the day's tips rise with what lies ready for the visitor.</summary>
    private int TipRaise => Visitors.TipRaiseOf(found.ConvertAll(cell => cell.GetCellLevel(0)));

    /// <summary>Whether there is something to serve: the whole order lies on the board, or the visitor may be skipped.</summary>
    internal bool CanServe => HasAll || mSkip;

    private bool HasAll => Screen != null && Screen.Wanted.Count > 0 && found.Count == Screen.Wanted.Count;

    /// <summary>Shows the order of a new visitor.</summary>
    /// <param name="kinds">The numbers of the materials that the visitor wants.</param>
    /// <param name="level">The level that each material must have.</param>
    public void InitMakeZodiziPanel(int[] kinds, int level)
    {
        Log.Info("InitMakeZodiziPanel");
        found.Clear();
        Screen?.Show([.. kinds.Where(kind => kind > 0)], level, Visitors.WantedLater);
        if (!Guides.IsBeingGameGuide())
            return;

        string[] fields = Guides.GetGameZodiziArchiving().Split(',');
        foreach (string field in fields.Skip(FirstServedField).Take(ServedFields))
            if (int.TryParse(field, out int served) && served >= level)
                Visitors.AddGetFoodLevel(served);
    }

    protected override void Enabled() => GestrueController.OnAnyTapEventHandler += OnTapEvent;

    protected override void Disabled() => GestrueController.OnAnyTapEventHandler -= OnTapEvent;

    protected override void Tick()
    {
        if (Screen == null || !mReady || Board is not { } board)
            return;
        if (board.IsMapLocked() && !Guides.GivesWayToPlay)
            return;

        Screen.Find(board.GetHexCells(), found);
        Screen.ShowFound(found, CanServe);
        Screen.MarkFound(board.GetHexCells(), found);
        if (SpeaksOfTips)
        {
            Tips?.Show(Visitors.TipRaise + (IsBetterKept ? 0 : TipRaise),
                invites: HasAll && Guides.IsPlayFree && Visitors.HasTimeForBetter && KnowsBetter(board),
                HasAll ? OrderScreen.KeptForLater(board.GetHexCells(), found) : null);
        }
        else
            Tips?.Hide();
    }

    /// <summary>
    /// Whether the day's idea is to save materials for a later visitor. Then the sign doesn't praise what better ones are made of them.
    /// </summary>
    private static bool IsBetterKept => GameController.Instance.IsIdeaToWait && Visitors.IsMoreWantedLater;

    /// <summary>Counts anew only when the board or the steps have changed, as the sign asks at each picture.</summary>
    private bool KnowsBetter(HexGrid board)
    {
        var state = default(HashCode);
        state.Add(Visitors.StepsToSpare);
        foreach (var cell in board.cells)
            state.Add((cell.GetCellType(0), cell.GetCellLevel(0), HexCellCommonMethod.IsCellEffectCanMatched(cell)));

        int now = state.ToHashCode();
        if (better?.State != now)
            better = (now, CanMakeBetter(board));

        return better.Value.IsPossible;
    }

    /// <summary>Whether enough is left for a better material than those that lie ready, and the steps that cost nothing suffice.</summary>
    private bool CanMakeBetter(HexGrid board)
    {
        Visitors.GetGameVisitorFood(out int level);
        var free = board.cells.FindAll(cell => HexCellCommonMethod.IsCellEffectCanMatched(cell));
        return found.GroupBy(cell => cell.GetCellType(0)).Any(ready =>
            new MaterialStock([.. ready.Select(_ => level)], ready.Sum(cell => cell.GetCellLevel(0)) + 1, isScattered: true)
                .Suffices(board, free, ready.Key, Visitors.StepsToSpare));
    }

    /// <summary>
    /// The material of which so little is left that some more steps can't complete the order. Null also when that isn't certain.
    /// </summary>
    internal string? TooLittleFor(int steps)
    {
        if (Screen == null)
            return null;

        Visitors.GetGameVisitorFood(out int level);
        var cats = CatsController.Instance;
        int sugars = cats.GetSkill(cats.GetCurrentSkillCatId()) == (int)PetSkillEnum.Universal ? 1 : 0;
        var lacking = Screen.Wanted.Where(kind => HexCellCommonMethod.IsBasic((MaterialEnum)kind)).CountBy(kind => kind)
            .Where(wish => MaterialStock.IsCertain(Board, wish.Key)
                && !new MaterialStock([.. Enumerable.Repeat(level, wish.Value)], wish.Value * level, isScattered: false)
                    .Suffices(Board, Board.cells, wish.Key, steps, sugars))
            .Select(wish => Rule.MaterialEnumName(wish.Key));
        return lacking.FirstOrDefault();
    }

    private void OnTapEvent(Vector2 screenPosition)
    {
        if (!GameUtility.IsClicked(new Vector3(screenPosition, 0), Object))
            return;

        // An order that the last step has completed can still be served.
        bool canServe = mReady && !Board.IsBusy && (HasAll || (mSkip && Visitors.GetGameVisitorStep() > 0));
        if (canServe)
            Guides.EndSpeech();
        if ((canServe && !Board.IsMapLocked() && !Board.Supply.KeepsBack(found)) || Hud.IsCheat)
            Run(Serve());
    }

    private IEnumerator Serve()
    {
        if (Guides.IsBeingGameGuide())
            Board.Run(Board.UpdateGuide(true));

        // The end of a lesson brings the next visitor itself.
        return MakeDrink(sendsOn: !Guides.SendsVisitorOn);
    }

    private IEnumerator MakeDrink(bool sendsOn)
    {
        // The level may go on at the counter, where a picked item couldn't be put back.
        PropertyController.Instance.PutBack();

        // The machine may take the selected material, and hints are for the visitor who leaves now.
        Board.SetAllCellsNoHightLight(true);
        Board.SetAllCellsHideHelp(false);

        // The materials can't be moved while the machine takes them in.
        mReady = false;
        mSkip = false;
        int raise = HasAll ? TipRaise : 0;
        Tips?.Celebrate(raise, Visitors.TipRaise + raise);

        if (HasAll)
        {
            foreach (var cell in found)
                Visitors.AddGetFoodLevel(cell.GetCellLevel(0));

            Screen!.Pour(found);
            found.Clear();
            Visitors.BookLevelWithoutCounter();
            yield return Wait.Seconds(MakingTime);
        }

        if (!sendsOn)
            yield break;

        Visitors.UpdateGameVisitor();
        Visitors.Run(Visitors.ShowNextGameVisitor(0));
    }

    /// <summary>Whether a tap would serve the visitor what they want, as the board lies now.</summary>
    public bool IsOrderReady
    {
        get
        {
            if (Screen == null || !mReady)
                return false;

            Screen.Find(Board.GetHexCells(), found);
            return HasAll;
        }
    }

    public void SetZodiziReady(bool isReady) => mReady = isReady;

    public bool IsZodiziReady() => mReady;

    /// <summary>The part of the order that doesn't lie on the board yet. Hints use it.</summary>
    public OrderNeeds? Missing
    {
        get
        {
            if (Screen == null)
                return null;

            var kinds = Screen.Wanted.ToList();
            foreach (var cell in found)
                kinds.Remove(cell.GetCellType(0));

            Visitors.GetGameVisitorFood(out int level);
            return new([.. kinds], level) { Served = [.. found.Select(cell => cell.Index)] };
        }
    }

    /// <summary>The materials of the order, each marked when it lies on the board.</summary>
    public List<Rule.GameVisitorZodiziInfo> Progress
    {
        get
        {
            if (Screen == null)
                return [];

            Screen.Find(Board.GetHexCells(), found);
            Visitors.GetGameVisitorFood(out int level);
            var there = found.ConvertAll(cell => cell.GetCellType(0));
            return
            [
                .. Screen.Wanted.Select(kind =>
                    new Rule.GameVisitorZodiziInfo { type = kind, level = level, had = there.Remove(kind) ? 1 : 0 })
            ];
        }
    }

    // What follows is for machines that take single materials. This one has nothing to do or to tell there.
    public bool IsNeedMaterial(int type, int level, bool isIncludeExist)
    {
        Visitors.GetGameVisitorFood(out int wanted);
        return GetFoodTypes(isIncludeExist).Contains(type) && level >= wanted;
    }

    public List<int> GetFoodTypes(bool isIncludeExist) => [];

    public bool PutSource2Cup(HexCell cell) => false;

    public void PlayChangeSceneFlayFood(Vector3 position, int index) { }

    public string GetMakeZodiziArchiving() => "";

    public int[]? GetLeftNeedMaterial() => null;
}
