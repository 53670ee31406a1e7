using System.Collections;
using Engine;
using GameScene;
using KVX;
using QVFW;
using Review;

// How a level ends, and what leads back to the house.
public sealed partial class GameController
{
    /// <summary>Why a level ended without a win, as <see cref="failedCause"/> and the server know it.</summary>
    public const int NoCause = 0, NoSpace = 1, NoSteps = 2, BadDrink = 3, Restarted = 4;

    private const string House = "ZodiziHouseScene";
    private const float PauseBeforeWin = 0.7f, MusicFade = 4, PauseBeforeFailure = 2, ShortestLoading = 0.8f;

    private bool isWinning;

    public int failedCause { get; private set; }

    /// <summary>Whether a day without steps may offer more of them, once, before it is lost.</summary>
    public bool IsNeedShowADIfNoStepFailed4NormalLevel() =>
        gameType == GameTypeEnum.NormalLevel && g_archiving is { shownedAD: 0 } && ADManager.Instance.HasVideoAD(ClientDefine.AdPlace.AddStep);

    public void WinGame()
    {
        if (isWinning) return;
        isWinning = true;
        StopPlayGameTimer();
        Run(WinGameAsync());
    }

    public IEnumerator WinGameAsync()
    {
        yield return Wait.Seconds(PauseBeforeWin);
    }

    /// <summary>Leads back to the house behind a cover.</summary>
    public void ShowWinGame()
    {
    }

    /// <summary>The level is lost. What follows a decided level is not heard.</summary>
    public void FailedGame(int failedInfo)
    {
    }

    public IEnumerator ShowFailedGameDialog(int failedInfo, float delayTime)
    {
        yield return Wait.Seconds(delayTime);
    }

    /// <summary>Books the lost level.</summary>
    public void FailedGame()
    {
    }

    public void OnClickFailedDialogCloseButton()
    {
    }

    public void OnClickFailedDialogReplayButton()
    {
    }

    /// <summary>Reports how the level went.</summary>
    public void SaveGameOverData2Server(int info)
    {
    }
}
