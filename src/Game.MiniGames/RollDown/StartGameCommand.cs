using MiniGames;

namespace RollDownScene;

/// <summary>Begins the game of the rolling ball of wool at the level that the player has reached.</summary>
public sealed class StartGameCommand() : GameStartCommand(ProConst.UIForm.RollDownForm)
{
    protected override void Begin()
    {
        var archive = Facade.InstanceProxy<RollDownArchiveProxy>();
        var run = RollDownMgr.Instance;
        var main = Main.Instance;
        run.GoTo(archive.Level - 1);
        RollDownDataProxy.Current.UpdateRollDownData(
            new RollDownData { map = run.CurrentLevel?.name ?? "", histroyFloor = archive.Archive.histroyFloor });
        main.IsHeld = true;
        AfterFirstHelp(() =>
        {
            main.IsHeld = false;
            Host.isRealBegin = true;
        });
        main.StartLevel();
    }
}
