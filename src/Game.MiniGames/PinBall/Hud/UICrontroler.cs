/*
 * Runs matches on a chosen map and shows their outcome without the form. PhysicsTick watches
 * GameMgr: it refreshes the texts and, once the state is Finish, sets it back to Wait and calls
 * Finish two seconds later. From the result panel, ContinueGame and RestartLevel go through Main's
 * normal start, while ChangeMap stops Main's routines and starts the map with its own shorter
 * routine, without a search for a rival.
 */
using System.Collections;
using Engine;

namespace PinBallScene;

/// <summary>A display for trying maps. It shows the record and a result of its own, pauses, and jumps to any map.</summary>
/// <remarks>It takes the end of a match before <see cref="Main"/> sees it, so nothing is charged or saved in the archive.</remarks>
public sealed partial class UICrontroler : KVX.SingletonMono<UICrontroler>
{
    private DuelHud hud = null!;
    private SceneObject finish = null!;
    /// <summary>
    /// No index or match count is -1, so the first comparison writes the texts.
    /// </summary>
    private int shownMap = -1;
    private int shownMatches = -1;

    private static GameMgr mgr => GameMgr.Instance;
    private static MapMgr Map => MapMgr.Instance;
    private static Main Root => Main.Instance;
    private static AudioMgr Audio => AudioMgr.Instance;

    public void PlayRoundAnimation() => hud.PlayRoundAnimation();

    public void PlayTurnAnimation() => hud.PlayTurnAnimation();

    public void GamePause()
    {
        // Once a side has no balls left the pause is refused. The check also updates isIWinner.
        if (mgr.IsGameOver() || Object.Find("Pause") is not { } panel)
            return;

        // Each call flips the scale, as BtnPause and the panel's button share this method. At 0
        // Main rolls no balls.
        World.Time.Scale = World.Time.Scale == 0 ? 1 : 0;
        panel.ActiveSelf = World.Time.Scale == 0;
    }

    public void ContinueGame()
    {
        mgr.nMapIndex++;
        RestartLevel();
    }

    public void RestartLevel()
    {
        finish.ActiveSelf = false;
        mgr.StartGame();
    }

    /// <summary>Starts the map of that number, if there is one.</summary>
    public void ChangeMap(string levelName)
    {
        // The typed number is looked up in the list, and its position becomes the map index: in a
        // list of 3, 7, 9 typing 7 gives 1. Text that is no number, or an unknown one, changes
        // nothing.
        if (!int.TryParse(levelName, out int number) || Map.mapIndexDict.IndexOf(number) is not (>= 0 and var index))
            return;

        Root.ExitGame();
        mgr.nMapIndex = index;
        finish.ActiveSelf = false;
        // Drops an earlier start or a Finish still waiting, which would otherwise break into the
        // new match.
        StopRoutines();
        Run(Continue());
    }

    protected override void Started()
    {
        hud = new DuelHud(this);
        finish = Object.Need("Finish");
        finish.ActiveSelf = false;
        OnClick("Finish/BtnContinue/Button", ContinueGame);
        OnClick("Finish/BtnRestart/Button", RestartLevel);
        OnClick("BtnPause", GamePause);
        OnClick("Pause/Button", GamePause);
        OnClick("Change", () => ChangeMap(Object.Need<InputField>("levelName").Text));

        void OnClick(string path, Action action) => Object.Need<Button>(path).Clicked.Add(action);
    }

    protected override void PhysicsTick()
    {
        if (shownMap != mgr.nMapIndex)
            Write("level", mgr.GetCurrentMapName());

        shownMap = mgr.nMapIndex;
        if (mgr.curState == GameState.Wait)
            return;

        hud.UpdateLeftBall();
        if (shownMatches != mgr.GameCountHistory)
            ShowRecord();
        if (mgr.curState != GameState.Finish)
            return;

        // Leaving Finish at once also keeps the next tick from scheduling a second result.
        mgr.curState = GameState.Wait;
        After(2, Finish);
    }

    protected override void FocusChanged(bool focused)
    {
        if (!focused)
            GamePause();
    }

    /// <summary>
    /// The time scale belongs to the world, not to this display, so a pause would outlast it.
    /// </summary>
    protected override void Destroyed() => World.Time.Scale = 1;

    private void ShowRecord()
    {
        shownMatches = mgr.GameCountHistory;
        Write("record/total", $"总局数:{mgr.GameCountHistory}");
        Write("record/sucess", $"赢:{mgr.SucessCountHistory}");
        Write("record/rate", $"胜率:{mgr.MyVictoryRate}%");
        Write("record/liansheng", $"连胜:{mgr.LianshengRecord}");
    }

    private void Finish()
    {
        // The last shot has rolled on meanwhile, and may have taken the winner's last ball.
        mgr.IsGameOver();
        bool isWon = mgr.isIWinner;
        Audio.PlayMusic(isWon ? MusicType.Sucess : MusicType.Fail);
        mgr.SaveBattleData();
        // Sets turn to Nobody, so the PlayTurnAnimation below hides both markers.
        mgr.GameOver();
        hud.PlayTurnAnimation();
        hud.UpdateLeftBall();
        Write("Finish/result/Score", $"得分：{mgr.PlayerScore}");
        Write("Finish/result/result", isWon ? "You Win!" : "You Fail!");
        // LeftBallCount counts the winner's balls, so after a loss it is the rival's number.
        Write("Finish/result/BallCount", (isWon ? "赢球数:" : "输球数:") + mgr.LeftBallCount);
        Write("Finish/result/liansheng", $"连胜:{mgr.LianshengRecord}");
        Write("Finish/result/vrate", $"胜率:{mgr.MyVictoryRate}%");
        finish.ActiveSelf = true;
    }

    private static IEnumerator Continue()
    {
        Audio.PlayMusic(MusicType.Bg);
        yield return Wait.Seconds(1);
        // Without a map the state stays at Wait, where ExitGame left it, and no match begins.
        if (!Map.CreateMaps(mgr.nMapIndex))
            yield break;

        var main = Root;
        mgr.SetPlayer(main.playerSite, main.aiSite, main.preview);
        mgr.RandomTurn();
        // Comes last, so that sides and turn are set before the ticks see a running game.
        mgr.curState = GameState.Game;
    }

    private void Write(string path, string text) => Object.Need<Text>(path).Text = text;
}
