using System.Collections;
using System.Numerics;
using Engine;
using KVX;

namespace GameScene;

/// <summary>
/// The coffee machine beside the board, which makes a drink for one visitor after the other. <see cref="InitMakeZodiziPanel"/> brings the
/// order. At each picture the machine looks whether all of it lies on the board, and shows that. A tap then takes the materials in, and
/// sends for the next visitor.
/// </summary>
public sealed partial class MakeZodiziController : SingletonMonoScene<MakeZodiziController>
{
    private const float MakingTime = 0.9f;
    private const int FirstServedField = 7, ServedFields = 3; // fields of a lesson's step that hold the served materials

    private DrinkOrder? order;

    /// <summary>What lay on the board for the order at the last picture. The machine would take it now.</summary>
    private List<HexCell> found = [];

    private static HexGrid Board => HexGrid.Instance;
    private static CatsController Cats => CatsController.Instance;
    private static GuideController Guides => GuideController.Instance;
    private static VisitorsController Visitors => VisitorsController.Instance;

    /// <summary>The screen that shows the order. A machine without a scene has none.</summary>
    public OrderScreen? Screen { get; set; }

    public TipSign? Tips { get; set; }

    /// <summary>
    /// Whether the machine can be used. It switches itself off when it makes a drink. The visitors switch it on when the next one is there.
    /// </summary>
    [NotASetting]
    public bool mReady { get; private set; } = true;

    /// <summary>
    /// Whether the player has served the present visitor before, and may skip them: then a tap on the machine sends them on without a drink
    /// while the order isn't complete.
    /// </summary>
    [NotASetting]
    public bool mSkip { get; set; }

    /// <summary>Whether the whole order lies on the board, so that a tap makes the drink.</summary>
    private bool HasAll => IsComplete(found);

    /// <summary>Whether there is something to serve: the whole order lies on the board, or the visitor may be skipped.</summary>
    internal bool CanServe => HasAll || mSkip;

    private bool IsComplete(List<HexCell> materials) => order is { Kinds.Count: > 0 } && materials.Count == order.Kinds.Count;

    public void SetZodiziReady(bool isReady) => mReady = isReady;

    public bool IsZodiziReady() => mReady;

    /// <summary>Shows the order of a new visitor.</summary>
    /// <param name="kinds">The numbers of the materials that the visitor wants.</param>
    /// <param name="level">The level that each material must have.</param>
    public void InitMakeZodiziPanel(int[] kinds, int level)
    {
        Log.Info("InitMakeZodiziPanel");
        found = [];
        if (Screen != null)
        {
            order = new([.. kinds.Where(kind => kind > 0)], level);
            Screen.Show(order);
        }

        if (Guides.IsBeingGameGuide())
            CountServedInLesson(level);
    }

    /// <summary>A lesson can begin with a visitor who has been given some materials already.</summary>
    private static void CountServedInLesson(int level)
    {
        string[] fields = Guides.GetGameZodiziArchiving().Split(',');
        foreach (string field in fields.Skip(FirstServedField).Take(ServedFields))
            if (int.TryParse(field, out int served) && served >= level)
                Visitors.AddGetFoodLevel(served);
    }

    protected override void Tick()
    {
        if (order == null || !mReady || Board is not { } board)
            return;
        if (board.IsMapLocked() && !Guides.GivesWayToPlay)
            return;

        var cells = board.GetHexCells();
        found = order.FindIn(cells);
        Screen!.ShowFound(found, CanServe);
        Screen.MarkOnBoard(cells, found);
        ShowTips(order, board);
    }

    /// <summary>By how many per cent the day's tips rise with what lies ready for the visitor.</summary>
    private int RaiseOfFound => Visitors.TipRaiseOf(found.ConvertAll(cell => cell.Level));

    private void ShowTips(DrinkOrder order, HexGrid board)
    {
        // In a lesson the sign is silent until the player has earned something.
        bool isPlayFree = Guides.IsPlayFree;
        if (!Visitors.HasTips || !(isPlayFree || (HasAll && RaiseOfFound > 0)))
        {
            Tips?.Hide();
            return;
        }

        // Where the day's idea is to save materials for a later visitor, the sign doesn't praise a better drink that is made of them.
        bool isBetterKept = GameController.Instance.IsIdeaToWait && Visitors.IsMoreWantedLater;
        int raise = Visitors.TipRaise + (isBetterKept ? 0 : RaiseOfFound);
        bool hasTime = HasAll && isPlayFree && Visitors.HasTimeForBetter;
        bool invites = hasTime && order.CanBeBetter(board, found, Visitors.StepsToSpare);
        Tips?.Show(raise, invites);
    }

    protected override void Enabled() => GestrueController.OnAnyTapEventHandler += OnTapEvent;

    protected override void Disabled() => GestrueController.OnAnyTapEventHandler -= OnTapEvent;

    private void OnTapEvent(Vector2 screenPosition)
    {
        if (!GameUtility.IsClicked(new Vector3(screenPosition, 0), Object))
            return;

        // An order that the last step has completed can still be served, but a visitor is only skipped with a step left.
        bool mayServe = false;
        if (mReady && !Board.IsBusy && (HasAll || (mSkip && Visitors.GetGameVisitorStep() > 0)))
        {
            Guides.EndSpeech(); // the teacher would keep the board locked
            mayServe = !Board.IsMapLocked() && !Board.Supply.KeepsBack(found);
        }

        if (mayServe || GameCanvasController.Instance.IsCheat)
            Serve();
    }

    private void Serve()
    {
        if (Guides.IsBeingGameGuide())
            Board.Run(Board.UpdateGuide(skipCurrentGameVisitor: true));

        // In the last step of a lesson that belongs to one visitor, the lesson's end brings the next one.
        bool lessonBringsNext = Guides.SendsVisitorOn;
        Run(MakeDrink(bringsNext: !lessonBringsNext));
    }

    private IEnumerator MakeDrink(bool bringsNext)
    {
        // The level may go on at the counter, where a picked item couldn't be put back.
        PropertyController.Instance.PutBack();

        // The machine may take the selected material, and hints are for the visitor who leaves now.
        Board.SetAllCellsNoHightLight(true);
        Board.SetAllCellsHideHelp(false);

        // A tip that asked for this tap would lie over the next visitor's order.
        Board.HideBubbleTip();

        // The materials can't be moved while the machine takes them in.
        mReady = false;
        mSkip = false;
        int raise = HasAll ? RaiseOfFound : 0;
        Tips?.Celebrate(raise, Visitors.TipRaise + raise);

        if (HasAll)
        {
            foreach (var cell in found)
                Visitors.AddGetFoodLevel(cell.Level);

            Screen!.Pour(found);
            found = [];
            Visitors.BookLevelWithoutCounter();
            yield return Wait.Seconds(MakingTime);
        }

        if (!bringsNext)
            yield break;

        Visitors.UpdateGameVisitor();
        Visitors.Run(Visitors.ShowNextGameVisitor(0));
    }

    /// <summary>
    /// Whether a tap would serve the visitor what they want. This looks at the board anew, as the last step may just have completed it.
    /// </summary>
    public bool IsOrderReady => mReady && order != null && IsComplete(order.FindIn(Board.cells));

    /// <summary>The part of the order that doesn't lie on the board yet. Hints use it.</summary>
    public OrderNeeds? Missing
    {
        get
        {
            if (order == null)
                return null;

            var kinds = order.Kinds.ToList();
            foreach (var cell in found)
                kinds.Remove(cell.Type);

            return new([.. kinds], order.Level) { Served = [.. found.Select(cell => cell.Index)] };
        }
    }

    /// <summary>The materials of the order, each marked when it lies on the board now.</summary>
    public List<Rule.GameVisitorZodiziInfo> Progress
    {
        get
        {
            if (order == null)
                return [];

            var there = order.FindIn(Board.cells).ConvertAll(cell => cell.Type);
            return
            [
                .. order.Kinds.Select(kind =>
                    new Rule.GameVisitorZodiziInfo { type = kind, level = order.Level, had = there.Remove(kind) ? 1 : 0 })
            ];
        }
    }

    /// <inheritdoc cref="DrinkOrder.TooLittleFor"/>
    internal string? TooLittleFor(int steps)
    {
        bool hasSugar = Cats.GetSkill(Cats.GetCurrentSkillCatId()) == (int)PetSkillEnum.Universal;
        return order?.TooLittleFor(Board, steps, sugars: hasSugar ? 1 : 0);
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
