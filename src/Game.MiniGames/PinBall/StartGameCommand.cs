using MiniGames;

namespace PinBallScene;

/// <summary>Begins a pinball duel. Its help is read first, and the rival waits.</summary>
public sealed class StartGameCommand() : GameStartCommand(ProConst.UIForm.PinBallForm)
{
    protected override void Begin()
    {
        var record = new PinBallData();
        record.TakeCounts(Facade.InstanceProxy<PinBallArchiveProxy>().Archive);
        PinBallDataProxy.Current.UpdateRollDownData(record);

        var main = Main.Instance;
        main.StartGame();
        main.Pause = true;
        AfterFirstHelp(() =>
        {
            main.Pause = false;
            Host.isRealBegin = true;
        });
    }
}
