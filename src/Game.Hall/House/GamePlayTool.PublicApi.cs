/*
 * Changes the player's diamonds or the displayed day directly.
 */
namespace ZodiziHouseScene;

public sealed partial class GamePlayTool
{
    [PublicAPI]
    public void AddPlayerDiamond(int number)
    {
        Player.diamond += number;
        MainViewMediator.Send(MainViewMediator.MSG_KEY_UPDATE_DIAMOND);
        Records.SyncPlayerData();
    }

    /// <summary>
    /// Takes the result's day_Display, whereas SaveDayDisplayProgress2 takes its day.
    /// </summary>
    [PublicAPI]
    public void SaveDayDisplayProgress() => ShowDay(Results.DayResult!.day_Display);
}
