/*
 * Receives the events that the rules raise through BoardListener and hands each to the part that
 * shows it: piece views, obstacles, blasts, sounds, effects, tiles, the hud or the report. Pieces
 * finds the view of a piece, and a piece without one is mostly passed over by the null checks.
 * Begin draws the floor and the opening, and Tick then keeps views, hints and the figures' mood up
 * to date. Nothing here decides about the game; it only reads the board's state, which should be
 * up to date when an event comes.
 */
namespace MatchBoard;

/// <summary>Passes what happens in the rules on to the parts that show it.</summary>
internal sealed class BoardView : BoardListener
{
    /// <summary>The match of a move, counted from 0, at which visitor and cat applaud.</summary>
    private const int LongCascade = 4;

    private readonly Match3 board;
    private readonly ObstacleShow obstacles;
    private readonly BlastShow blasts;
    private readonly WinShow win;
    /// <summary>
    /// Stays null until the first GuideOpened, so whoever reads it must allow for a level in which
    /// no guide has been shown.
    /// </summary>
    private Match3Guide? match3Guide;

    public BoardView(Match3 board)
    {
        this.board = board;
        Pieces = new PieceViews(board.Object);
        Sounds = new BoardSounds(board);
        Report = new BoardReport(board);
        Effects = new BoardEffects(board, Sounds);
        Hud = new BoardHud(board);
        Hints = new HintShow(board, Pieces);
        // These three are given this view itself, so they come last, when the properties above are
        // set.
        obstacles = new ObstacleShow(board, this);
        blasts = new BlastShow(this);
        win = new WinShow(board, this);
    }

    public PieceViews Pieces { get; }

    public BoardSounds Sounds { get; }

    public BoardEffects Effects { get; }

    public BoardHud Hud { get; }

    public HintShow Hints { get; }

    public BoardReport Report { get; }

    /// <summary>Words that any press would close have only just appeared. A move that is asked for may be made at once.</summary>
    public bool HasUnreadWords => match3Guide is { IsUnread: true } && board.Rules.Lesson.Expected == null;

    public void Begin()
    {
        board.matchtool.Lay(board.cell);
        Hud.Begin();
        // Pieces on one diagonal share a value, so the board fills as a wave from the corner 0, 0:
        // the piece at 3, 4 gets .175.
        foreach (var piece in board.cell.Pieces)
            Pieces[piece]?.Appear((piece.x + piece.y) * .025f);
    }

    public void Tick()
    {
        Pieces.Tick();
        Hints.Tick();
        // Worked out anew each tick, so the mood ends by itself once steps are added, the goal
        // comes within reach or the game is over.
        board.levelcyc3d.IsTense = Hud.IsShortOfSteps && !board.gameover && board.Rules.Ending.WouldLose;
    }

    public override void Made(KAni piece) => Pieces.Add(piece);

    public override void Discarded(KAni piece) => Pieces.Detach(piece)?.Leave(0);

    public override void Changed(KAni piece) => obstacles.Change(piece);

    public override void Swapped(KAni piece, Cell to, bool stays)
    {
        Pieces[piece]?.Change(to, stays);
        Sounds.PlayAudio(stays ? "Match_Swap" : "Match_Refused", most: 1);
        if (stays)
            return;

        // Only a refused swap gets here. The sticky cells that spoiled it wobble one swap's length
        // later, not while the piece is still on its way out.
        foreach (var sticky in StickyCells.Spoiling(board.cell, piece, to))
            board.matchtool.Wobble(sticky, delay: Moves.SwapSeconds);
    }

    public override void Shuffled(bool isStart)
    {
        // Pieces held by honey are left out, as are those with a negative typeid. At the start of
        // a level the rest change at once and nothing is announced.
        foreach (var piece in board.cell.Pieces.Where(piece => piece.typeid >= 0 && board.cell[piece.At].honey < 1))
            Pieces[piece]?.Reshuffle(atOnce: isStart);
        if (!isStart)
            Effects.AnnounceShuffle();
    }

    public override void FallBegan(KAni piece, bool isNew) => Pieces[piece]?.BeginFall(isNew);

    public override void FallEnded(KAni piece, bool landed)
    {
        Pieces[piece]?.EndFall(landed);
        // Lights the floor again under a piece that has arrived. Redrawing the covers leaves a
        // shaded floor as it is, so without this call it would stay dark until the board settles.
        board.matchtool.ShadeIfEmpty(piece.At);
    }

    public override void Matched(int cascade)
    {
        Sounds.PlayMatch(cascade);
        // Compares for equality, so the fifth match of a cascade is applauded and a sixth doesn't
        // start the applause again.
        if (cascade == LongCascade)
            Applaud();
    }

    public override void Hit(KAni piece, int code, float delay) => obstacles.Hit(piece, code, delay);

    public override void CabinetOpened(KAni piece, int place, int colour, float delay) => obstacles.Pour(piece, place, colour, delay);

    public override void Removed(KAni piece, int effectId, float delay, bool isWanted)
    {
        // Without a view the piece isn't passed to Hud.Collect either, so the collecting is shown
        // only for pieces that can be seen to go.
        if (Pieces.Detach(piece) is not { } view)
            return;

        var goal = isWanted ? Hud.Collect(piece.typeid, PieceView.SecondsToTag(delay)) : null;
        // The hud gives a place in the world, but the view moves within the board, hence the
        // conversion. Null means that the piece has no goal to fly to.
        view.Remove(delay, goal is { } place ? board.Object.ToLocal(place) : null, Effects);
    }

    public override void Merged(Cell into, IReadOnlyList<KAni> pieces)
    {
        foreach (var piece in pieces)
            Pieces.Leaving(piece)?.initEffMove(into);

        Effects.PlayEffectAnimation(into.Place(), Effect.Flash);
        Sounds.PlaySpecial();
    }

    public override void SpecialAppeared(KAni piece, bool isArmed)
    {
        Pieces[piece]?.Effshow(isArmed);
        if (isArmed)
            Effects.PlayEffectAnimation(piece.At.Place(), Effect.Flash);
    }

    public override void Paired(KAni one, KAni other, int effectId)
    {
        blasts.Pair(one, other, effectId);
        Applaud();
    }

    public override void Blasted(Cell at, int effectId) => blasts.Blast(at, effectId);

    public override void ColourBombRose(int run, KAni bomb) => blasts.Raise(run, bomb);

    /// <summary>
    /// Only Raise is given the bomb. Aim and Sink know it by its run alone, so the number must stay
    /// the same from rising to sinking.
    /// </summary>
    public override void ColourBombAimed(int run, KAni target, bool marks) => blasts.Aim(run, target, marks);

    public override void ColourBombSank(int run)
    {
        blasts.Sink(run);
        Applaud();
    }

    public override void FlyerAimed(KAni flyer, int carried, Cell target, float time)
    {
        // A flyer without a view is skipped, but a view that exists must have a FlyerView beside
        // it, or this call fails.
        Pieces[flyer]?.Get<FlyerView>()!.Fly(carried, target, time);
        Sounds.PlayAudio(carried == Codes.Flyer ? "Match_005" : "Match_009");
    }

    public override void FlyerLanded(KAni flyer, int carried, Cell target) => Effects.PlayEffectAnimation(target.Place(), Effect.Flash);

    public override void DropLeft(KAni drop)
    {
        Pieces.Detach(drop)?.Evaporate();
        Sounds.PlayAudio("Match_020");
    }

    public override void RabbitSent(KAni hat, KAni rabbit, float time) => Pieces[rabbit]?.JumpFrom(hat.At, time);

    public override void GiftSent(Cell to, int code) => board.Run(GiftShow.Play(board, to, code));

    public override void IceCracked(Cell at)
    {
        Effects.PlayEffectAnimation(at.Place(), Effect.Ice);
        Effects.FlashCrack(at);
        // Shows cracks only where ice is left, so the cell's iceDel must already be lowered when
        // this event is raised.
        board.matchtool.Crack(at);
    }

    /// <summary>
    /// The event names no cell, so the covers of the whole board are drawn again.
    /// </summary>
    public override void IceSpread() => board.matchtool.RedrawCovers();

    public override void HoneyBurst(Cell at) => Effects.PlayEffectAnimation(at.Place(), Effect.Honey);

    /// <summary>
    /// The neighbours are redrawn too, as their edges were joined to the honey that is gone.
    /// </summary>
    public override void HoneyCleared(Cell at) => board.matchtool.RedrawAround(at);

    public override void GoalChanged(int goal) => Hud.ShowGoal(goal);

    public override void Harvested() => Hud.Harvest.Count();

    public override void Scored()
    {
        Report.Scored();
        Hud.ShowScore();
    }

    public override void PointsShown(Cell at, long points, float delay, float scale) => Effects.PlayAddScore(at, points, delay, scale);

    public override void StepsChanged(bool isUsed)
    {
        Hud.ShowSteps(board.Step);
        // Steps can also change without being used; then only the display follows and the report
        // isn't told.
        if (isUsed)
            Report.StepUsed();
    }

    public override void Settled()
    {
        // PlaySpecial counts this up and goes from Match_010 to at most Match_014. Without the
        // reset the next move would begin on a high sound.
        Sounds.MatchAudio = 0;
        Array.ForEach(Cell.All, board.matchtool.ShadeIfEmpty);
    }

    public override void HintsFound(IReadOnlyList<Cell[]> hints) => Hints.HelpShow(hints);

    public override void GuideOpened(int id)
    {
        match3Guide ??= board.GuidePfb.Make(board.Object).Get<Match3Guide>()!;
        // Numbers up to LastStep are steps of the level's lesson; higher ones are codes of items,
        // of which honey and ice go by a sign instead of their number.
        if (id <= Lesson.LastStep)
            match3Guide.PlayLevelGuide(board.level, id);
        else
            match3Guide.MultipleItemGuide(id switch { Codes.Honey => "M", Codes.Ice => "*", _ => $"{id}" });
    }

    public override void GuideClosed() => match3Guide?.CloseGuide();

    public override void RanOutOfSteps() => Report.RanOutOfSteps();

    public override void WinAnnounced()
    {
        win.Announce();
        // Doesn't go through Applaud, which does nothing once gameover is set.
        if (board.Obj_3D.Active)
            board.levelcyc3d.Applaud();
    }

    public override void Decided(bool won)
    {
        if (!board.Obj_3D.Active)
            return;

        if (won)
            board.levelcyc3d.VectoryOnMode2();
        else
            board.levelcyc3d.DefeatOnMode2();
    }

    public override void StepPaid(int left) => win.PayStep(left);

    public override void Finished(BoardResult result)
    {
        // Runs beside what follows, which doesn't wait for the counting, and does so after a loss
        // as well as a win.
        if (board.Rules.Setup.Mode == BoardMode.Harvest)
            board.Run(Hud.Harvest.Settle());

        if (!result.Won)
        {
            Report.Finish(result);
            return;
        }

        // A win has a moment to itself before the result covers it. All that it brings is saved by now.
        win.Celebrate();
        board.After(WinShow.JoySeconds, () => Report.Finish(result));
    }

    private void Applaud()
    {
        if (board.Obj_3D.Active && !board.gameover)
            board.levelcyc3d.Applaud();
    }
}
