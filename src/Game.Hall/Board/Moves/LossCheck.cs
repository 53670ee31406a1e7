using System.Collections;
using Engine;

namespace GameScene;

/// <summary>
/// Decides whether the level is lost on the board, after trying everything that can still save it. Whatever changes the board ends with
/// this check, as the change may have taken the last free place or the last move.
/// </summary>
internal sealed class LossCheck(HexGrid grid)
{
    /// <summary>The causes of a loss: the board is full or no material can move, or the visitor has no steps left.</summary>
    public const int NoRoom = 1, NoSteps = 2;

    private const int MostRescues = 100, StepsOfTalent = 2;
    private const float FillingTime = 1, TimeBeforeOffer = 0.5f, TappingPause = 0.5f, TimeToRead = 3;
    private const string ServeNow = "料备齐了，点一下咖啡机上咖啡";

    private static DialogManager Popups => DialogManager.Instance;

    private static GameCanvasController Hud => GameCanvasController.Instance;

    private IBoardLevel Level => grid.Level;

    private ILevelCats Cats => grid.Cats;

    /// <summary>Ends the level if the player can't go on. Locks the board meanwhile, and unlocks it in any case.</summary>
    /// <param name="time">The seconds to wait before that.</param>
    public IEnumerator SetGameFailedIfNeededAsync(float time)
    {
        grid.SetMapLock(true);
        yield return Wait.Seconds(time);
        int cause = 0;
        bool isLost = false;
        for (int attempt = 0; attempt < MostRescues && !isLost; attempt++)
        {
            yield return grid.Refill.FillWhileStuck(FillingTime);
            cause = FindCause();
            if (cause == 0)
                break;

            int answer = grid.Cup.PutAllNeeded(out int putSum);
            if (answer == CupMaterials.CupFull)
                break;

            // The last move may have made the last material that was missing. Then the player only has to serve.
            if (AskToServe())
                break;

            bool isSaved = cause == NoSteps ? GetSteps() : putSum > 0 || GetRoom();
            isLost = !isSaved;
        }

        if (isLost)
            yield return Lose(cause);
        else
            grid.Supply.Tell();

        grid.SetMapLock(false);
    }

    /// <summary>Tells the player to serve, if the whole order lies on the board. Returns whether it does.</summary>
    public bool AskToServe()
    {
        if (!Level.IsOrderReady)
            return false;

        grid.ShowBubbleTip(ServeNow, TimeToRead);
        return true;
    }

    /// <summary>Why the player can't go on, or 0.</summary>
    public int FindCause()
    {
        bool isStuck = HexGridCommonMethod.IsHexGridFull(grid.cells, isIncludeSkill: false)
            || HexGridCommonMethod.IsAllCellsNoMoving(grid.cells, isIncludeSkill: false);
        if (isStuck)
            return NoRoom;

        return Level.StepsLeft > 0 ? 0 : NoSteps;
    }

    /// <summary>Whether there are steps again, which a talent of the cat may give.</summary>
    private bool GetSteps()
    {
        if (Level.StepsLeft > 0)
            return true;
        if (!Cats.IsCanStartTalent(PetTalentEnum.AddStepIfNoStep))
            return false;

        if (Level.AddSteps(StepsOfTalent) > 0)
            Cats.UpdateTalentValue(PetTalentEnum.AddStepIfNoStep, -1);

        grid.StartHelpTimer();
        return true;
    }

    /// <summary>Whether a talent of the cat makes room.</summary>
    private bool GetRoom()
    {
        if (!Cats.IsCanStartTalent(PetTalentEnum.ClearIfFull))
            return false;

        if (grid.Talents.ClearMiddle())
            Cats.UpdateTalentValue(PetTalentEnum.ClearIfFull, -1);

        return true;
    }

    private IEnumerator Lose(int cause)
    {
        Log.Info(cause == NoSteps ? "failedCause = 步数不够" : "failedCause = 盘面满了");
        grid.Hints.RemoveHelpTimer();
        bool isOffered = cause == NoSteps && Level.CanOfferSteps;
        if (isOffered)
            yield return Wait.Seconds(TimeBeforeOffer);

        // A loss is booked at once, so that closing the game doesn't undo it. It is shown later.
        if (Level.IsPlaying && isOffered)
            OfferSteps();
        else if (Level.IsPlaying)
            Level.Fail(cause);
    }

    /// <summary>Offers more steps, once in a level. A player who declines loses the level.</summary>
    public void OfferSteps()
    {
        var offer = Popups.ShowAdAddStepDialog();
        Hud.Follow(offer, nameof(Review.AdAddStepDialog));

        // Who hasn't noticed that the steps are gone still taps the board, and shall not buy any by that.
        Settling.UntilTapsPause(offer.Object, TappingPause);
        offer.showCoinUI = true;
        offer.SetAddStep(steps =>
        {
            Level.AddSteps(steps);
            NoteOffer();
            grid.StartHelpTimer();
        });
        offer.SetCloseDialog(() =>
        {
            NoteOffer();
            Level.Fail(NoSteps);
        });
        var machine = MakeZodiziController.Instance;
        offer.TooLittle = machine.TooLittleFor(Review.AdAddStepDialog.StepsForCoins) ?? grid.Supply.Lacking;
        offer.InitDialog(new() { infos = Rule.ZodiziList(machine.GetMakeZodiziArchiving()) ?? machine.Progress });

        static void NoteOffer()
        {
            GameController.Instance.SaveArchiving(ArchivingEnum.ShownedAD);

            // Saved at once: the player has paid for these steps.
            GameController.Instance.SaveArchiving(ArchivingEnum.GameVisitor);
            GameController.Instance.SaveArchiving2Config(false);
        }
    }
}
