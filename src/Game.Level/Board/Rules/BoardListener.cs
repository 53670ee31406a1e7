namespace MatchBoard;

/// <summary>
/// Hears what happens on a board. The rules never ask it anything, so a game goes the same way with any listener; this one does nothing.
/// Delays and times are seconds.
/// </summary>
public class BoardListener
{
    public virtual void Made(KAni piece) { }

    /// <summary>The piece is gone at once, without a show.</summary>
    public virtual void Discarded(KAni piece) { }

    /// <summary>The piece has another colour, or is a jar or hat that is used up.</summary>
    public virtual void Changed(KAni piece) { }

    /// <param name="stays">Whether the piece stays in that cell. After a move that doesn't count it goes back.</param>
    public virtual void Swapped(KAni piece, Cell to, bool stays) { }

    public virtual void Shuffled(bool isStart) { }

    public virtual void FallBegan(KAni piece, bool isNew) { }

    /// <param name="landed">Whether the piece has come to its place. Otherwise an effect has stopped it on its way.</param>
    public virtual void FallEnded(KAni piece, bool landed) { }

    /// <param name="cascade">Matches since the player's move.</param>
    public virtual void Matched(int cascade) { }

    /// <param name="code">The obstacle's code before the hit.</param>
    public virtual void Hit(KAni piece, int code, float delay) { }

    public virtual void CabinetOpened(KAni piece, int place, int colour, float delay) { }

    /// <param name="isWanted">It counts for the requirement of its colour.</param>
    public virtual void Removed(KAni piece, int effectId, float delay, bool isWanted) { }

    /// <summary>A match turns into a special piece.</summary>
    public virtual void Merged(Cell into, IReadOnlyList<KAni> pieces) { }

    /// <param name="isArmed">A colour bomb made it, and it is about to go off.</param>
    public virtual void SpecialAppeared(KAni piece, bool isArmed) { }

    public virtual void Paired(KAni one, KAni other, int effectId) { }

    public virtual void Blasted(Cell at, int effectId) { }

    /// <param name="run">The number of the colour bomb, as several can be at work together.</param>
    public virtual void ColourBombRose(int run, KAni bomb) { }

    public virtual void ColourBombAimed(int run, KAni target, bool marks) { }

    public virtual void ColourBombSank(int run) { }

    public virtual void FlyerAimed(KAni flyer, int carried, Cell target, float time) { }

    public virtual void FlyerLanded(KAni flyer, int carried, Cell target) { }

    public virtual void DropLeft(KAni drop) { }

    public virtual void RabbitSent(KAni hat, KAni rabbit, float time) { }

    public virtual void GiftSent(Cell to, int code) { }

    public virtual void IceCracked(Cell at) { }

    public virtual void IceSpread() { }

    public virtual void HoneyBurst(Cell at) { }

    public virtual void HoneyCleared(Cell at) { }

    /// <summary>One of the level file's requirements has another count.</summary>
    public virtual void GoalChanged(int goal) { }

    public virtual void Harvested() { }

    public virtual void Scored() { }

    /// <summary>Points to show at a cell, in the modes that are played for points.</summary>
    public virtual void PointsShown(Cell at, long points, float delay, float scale) { }

    /// <param name="isUsed">The player made a move; else steps were added.</param>
    public virtual void StepsChanged(bool isUsed) { }

    public virtual void Settled() { }

    /// <param name="hints">The best first. Each names the piece to move, the cell it moves to and those it would match.</param>
    public virtual void HintsFound(IReadOnlyList<Cell[]> hints) { }

    /// <param name="id">A lesson's step below 30, else the code of the obstacle to explain.</param>
    public virtual void GuideOpened(int id) { }

    public virtual void GuideClosed() { }

    /// <summary>The board waits for <see cref="Board.AddStep"/>.</summary>
    public virtual void RanOutOfSteps() { }

    public virtual void WinAnnounced() { }

    /// <summary>The moment for visitor and cat to cheer or to grieve.</summary>
    public virtual void Decided(bool won) { }

    /// <summary>A step that wasn't needed turns into points.</summary>
    public virtual void StepPaid(int left) { }

    public virtual void Finished(BoardResult result) { }
}
