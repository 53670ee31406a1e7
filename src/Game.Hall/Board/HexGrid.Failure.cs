using System.Collections;
using Engine;
using GameScene;

// Decides whether the level is lost on the board, after trying everything that can still save it.
public sealed partial class HexGrid
{
    private const int NoRoom = 1, NoSteps = 2;
    private const int MostRescues = 100, StepsOfTalent = 2;
    private const float TimeBeforeOffer = 0.5f;

    private static DialogManager Popups => DialogManager.Instance;
    private static GameCanvasController Hud => GameCanvasController.Instance;

    /// <param name="failedCause">1 when the board is full or no material can move, 2 when the visitor has no steps left.</param>
    public bool IsFailedState(out int failedCause)
    {
        bool isStuck = HexGridCommonMethod.IsHexGridFull(cells, isIncludeSkill: false)
            || HexGridCommonMethod.IsAllCellsNoMoving(cells, isIncludeSkill: false);
        failedCause = isStuck ? NoRoom : Level.StepsLeft > 0 ? 0 : NoSteps;
        return failedCause != 0;
    }

    /// <summary>Ends the level if the player can't go on, after trying all that may still save it.</summary>
    /// <param name="time">The seconds to wait before that.</param>
    public IEnumerator SetGameFailedIfNeededAsync(float time)
    {
        SetMapLock(true);
        yield return Wait.Seconds(time);
        int cause = 0;
        bool isLost = false;
        for (int attempt = 0; attempt < MostRescues && !isLost; attempt++)
        {
            yield return AddCellIfAllCellsNoMovingAsync(FillingTime);
            if (!IsFailedState(out cause) || AutoPutMaterial2Zodizi(out int putSum) == CupFull)
                break;

            // The last move may have made the last material that was missing.
            if (Level.ServeIfComplete() is { } serving)
            {
                yield return serving;
                break;
            }

            isLost = !(cause == NoSteps ? HasSteps() : putSum > 0 || HasRoom());
        }

        if (isLost)
        {
            Log.Info(cause == NoSteps ? "failedCause = 步数不够" : "failedCause = 盘面满了");
            RemoveHelpTimer();
            bool isOffered = cause == NoSteps && Level.CanOfferSteps;
            if (isOffered)
                yield return Wait.Seconds(TimeBeforeOffer);

            // A loss is booked at once, so that closing the game doesn't undo it. It is shown later.
            if (Level.IsPlaying && isOffered)
                ShowNoStepFailed4NormalLevel();
            else if (Level.IsPlaying)
                Level.Fail(cause);
        }

        SetMapLock(false);
    }

    /// <summary>Offers more steps, once in a level. A player who declines loses the level.</summary>
    public void ShowNoStepFailed4NormalLevel()
    {
        var offer = Popups.ShowAdAddStepDialog();
        Hud.Follow(offer, nameof(Review.AdAddStepDialog));
        offer.showCoinUI = true;
        offer.SetAddStep(steps =>
        {
            Level.AddSteps(steps);
            NoteOffer();
            StartHelpTimer();
        });
        offer.SetCloseDialog(() =>
        {
            NoteOffer();
            Level.Fail(NoSteps);
        });
        var machine = MakeZodiziController.Instance;
        offer.InitDialog(new() { infos = Rule.ZodiziList(machine.GetMakeZodiziArchiving()) ?? machine.Progress });

        static void NoteOffer()
        {
            GameController.Instance.SaveArchiving(ArchivingEnum.ShownedAD);

            // Saved at once: the player has paid for these steps.
            GameController.Instance.SaveArchiving(ArchivingEnum.GameVisitor);
            GameController.Instance.SaveArchiving2Config(false);
        }
    }

    private bool HasSteps()
    {
        if (Level.StepsLeft > 0)
            return true;
        if (!Cats.IsCanStartTalent(PetTalentEnum.AddStepIfNoStep))
            return false;

        if (Level.AddSteps(StepsOfTalent) > 0)
            Cats.UpdateTalentValue(PetTalentEnum.AddStepIfNoStep, -1);

        StartHelpTimer();
        return true;
    }

    private bool HasRoom()
    {
        if (!Cats.IsCanStartTalent(PetTalentEnum.ClearIfFull))
            return false;

        if (Clear1CellArround())
            Cats.UpdateTalentValue(PetTalentEnum.ClearIfFull, -1);

        return true;
    }
}
