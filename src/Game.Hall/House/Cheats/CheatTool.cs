using System.Globalization;
using KVX;
using Day = GameRule.Common.Day;

namespace ZodiziHouseScene;

/// <summary>Runs the commands that developers type into the panels of the house. A text in place of a number is ignored.</summary>
public sealed partial class CheatTool(MainView mView)
{
    private static ResourceManager Records => ResourceManager.Instance;
    private static GameController Level => GameController.Instance;

    /// <summary>Plans the next day again.</summary>
    /// <param name="pRoles">The ids of roles that have to come, separated by commas.</param>
    public void ParseCheat_Visitor(string? pRoles)
    {
        if (string.IsNullOrEmpty(pRoles))
            return;

        var roles = ThisFunction.SplitComma(pRoles).Select(role => role.Trim()).Where(role => role.Length > 0).Distinct();
        GameRule.Business.CheckDayBegin(1, isNew: false, [.. roles]);
    }

    /// <summary>Sets the next day to play. A day that was left unfinished is dropped.</summary>
    public void ParseCheat_NextLevel(string? pLevel)
    {
        if (Number(pLevel) is not (>= 1 and var day))
            return;

        Day.InGame = false;
        Day.Daylight = false;

        var player = Records.PlayerData!;
        var user = Records.UserData!;
        player.day_progress = player.day_progress_display = user.day_progress = day;
        ClientDefineFunction.Save(player);
        ClientDefineFunction.Save(user);
        MainViewMediator.Send(MainViewMediator.MSG_KEY_UPDATE_CHAPTER_PROGRESS);
        GamePlayTool.PlanDay();
        Level.SetCheatLevel(day);
        mView.ShowBusinessContinue(GamePlayTool.IsDayLeftOpen);
    }

    /// <summary>Moves the clock of the yard forward by some seconds.</summary>
    public void ParseCheat_YardTime(string? pTime)
    {
        if (Number(pTime) is not (> 0 and var seconds))
            return;

        Records.PlayerCatData!.tickTime.Value -= seconds;
        Records.SavePlayerCatData();
    }

    /// <param name="pTimes">How often the present level counts as lost from now on; below 0 to count real losses again.</param>
    public void ParseCheat_FailureTimes(string? pTimes)
    {
        if (Number(pTimes) is not { } times)
            return;

        var cheat = Records.GameCache!.Cheat!;
        cheat.fixedFailureTimes = times >= 0;
        if (times >= 0)
            GameRule.Business.SetFailureTimes(times);

        ClientDefineFunction.Save(cheat);
    }

    /// <param name="pShow">1 to show at the end of a level how it was won.</param>
    public void ParseCheat_GameSwitch(string? pShow)
    {
        if (Number(pShow) is { } number)
            Level.ShowGameWinInformation = number == 1;
    }

    private static int? Number(string? text) => int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number : null;
}
