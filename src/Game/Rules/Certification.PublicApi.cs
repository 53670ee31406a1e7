namespace KVX.Rule;

public static partial class Certification
{
    /// <summary>Handles the channel's message about the time played.</summary>
    /// <param name="result">0 when time is left, 1 when it is up.</param>
    /// <param name="msg">The minutes left; or 1 when the game has to end at once.</param>
    [PublicAPI]
    public static void TreatChannelAntiAddiction_TimeLength(int result, string msg)
    {
        bool isNumber = int.TryParse(msg, out int number);
        if (result == 1 && number == 1)
        {
            Quit();
        }
        else if (result == 1)
        {
            Base.PopupMessage("当前用户在线时长已达上线", Quit, "", autopopup: true);
        }
        else if (result == 0 && isNumber)
        {
            Base.PopupMessage($"游戏时长还剩{number}min", null, "", autopopup: true);
        }
    }
}
