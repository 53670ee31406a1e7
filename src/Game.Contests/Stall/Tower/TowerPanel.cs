using Engine;
using LevelScene;
using QVFW;

namespace StallMatchScene;

/// <summary>Lets developers beat a rival without playing, and read the tower's log. It is there only with the cheats switched on.</summary>
public sealed class TowerPanel : Component
{
    private static PKScript Tower => ShowStallMainCommand.pKScript;

    protected override void Started()
    {
        Object.ActiveSelf = SysConfig.CheatOn;
        if (!SysConfig.CheatOn)
            return;

        var tower = Tower;
        tower.panelwin = Object.Part("panelwin");
        tower.panelHangUp = Object.Part("panelHangUp");
        tower.winscore = Object.Part("winscore").Get<InputField>();
        tower.TestTime = Object.Part("TestTime").Get<Text>();
        Object.Write("panelHangUp/Log", string.Join('\n', tower.hanguptext));
        tower.panelHangUp.ActiveSelf = tower.hanguptext.Count > 0;
        foreach (var (stall, button) in Object.Part("Rivals").GetAllBelow<Button>().Index())
            button.Clicked.Add(() => tower.ClickOpen(stall + PKScript.StallsOfFloor));

        Object.Part("win").Get<Button>()!.Clicked.Add(Win);
        Object.Part("close").Get<Button>()!.Clicked.Add(tower.closeHangup);
    }

    private static void Win()
    {
        var beaten = StallProxies.List.GetStallPlayerInfo(Tower.UserFloor + 1, Tower.openid);
        Tower.ClickWin();
        Facade.GetInstance().SendCommand(
            ProConst.Notify.COMMAND_ShowStallMatchMain, beaten, ProConst.NotifyType.COMMAND_UpdateMain);
    }
}
