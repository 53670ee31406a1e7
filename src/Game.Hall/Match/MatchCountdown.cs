/*
 * Splits the seconds left into six digits, one for each text object, and picks the label and the
 * markers by the status of the match.
 */
using ClientDefine;
using Engine;

namespace Review;

/// <summary>The countdown on the match's screen, with a card for each digit.</summary>
public sealed class MatchCountdown : Component
{
    /// <summary>
    /// 99:59:59, the most that two digits of hours can show. A longer time would add a character
    /// and shift the digits on the cards.
    /// </summary>
    private const int Longest = (100 * 3600) - 1;

    private static readonly string[] digitPictures = ["t_h_1", "t_h_2", "t_m_1", "t_m_2", "t_s_1", "t_s_2"];

    public void ShowMatchTime(int seconds, MatchStatus status)
    {
        seconds = Math.Clamp(seconds, 0, Longest);
        // For example, 3725 seconds give "010205".
        string digits = $"{seconds / 3600:00}{seconds / 60 % 60:00}{seconds % 60:00}";
        for (int i = 0; i < digitPictures.Length; i++)
            Object.Need<Text>(digitPictures[i]).Text = $"{digits[i]}";

        Object.Need("status_freetime").ActiveSelf = status == MatchStatus.FreeTime;
        Object.Need("status_endcache").ActiveSelf = status == MatchStatus.EndCache;
        Object.Need<Text>("label").Text = status switch
        {
            MatchStatus.EndCache => "比赛截止，等待最终排名",
            MatchStatus.Matching => "比赛结束倒计时",
            MatchStatus.FreeTime => "比赛开启倒计时",
            _ => "下一轮比赛尚未公布",
        };
    }
}
