using MiniGames;

namespace HrdCatScene;

/// <summary>Ends a level of the sliding blocks, and goes on to the next one or plays it again.</summary>
public sealed class OpenResultCommand : LevelResultCommand
{
    protected override string Mishap => "时间到了，猫咪还没出门";

    protected override int Level => HrdCatDataProxy.Current.currentLevelIdx;

    protected override RunResult Finish()
    {
        var record = HrdCatDataProxy.Current.HrdCat_Data;
        record.isLevelFinish = true;
        HrdCatAudioMgr.Instance.PlayMusic(record.isSucess ? MusicType.Sucess : MusicType.Fail);
        return new RunResult(record.isSucess, record.playTime);
    }

    protected override void NextLevel()
    {
        HrdCatDataProxy.Current.currentLevelIdx++;
        RestartGame();
        HrdCatAudioMgr.Instance.PlayMusic(MusicType.Bg);
    }

    protected override void RestartGame()
    {
        // The countdown may have been stopped by the leave prompt, which the result popup closed.
        HrdCatDataProxy.Current.bPause = false;
        SendNotification(ProConst.Notify.COMMAND_ShowMain, Level);
    }
}
