using ClientDefine;
using QVFW;

public static partial class GameRule
{
    // When a role may come again: "10:3" is three days after the game's day 10.
    public static partial class Common
    {
        public static string GenerateRoleVisitTime(string days, int beginDay) => days == "0" ? "" : $"{beginDay}:{days}";

        public static bool IsReachNextVisitTime(string? time) => string.IsNullOrWhiteSpace(time) || time.Split(':') switch
        {
            [_] => false,
            [var begin, var days] => Day.GetNextDay() >= Cell.Number(begin) + Cell.Number(days),
            _ => true,
        };

        /// <param name="condition">Entries parted by commas, of which "s:3" lets the next story wait for three days.</param>
        public static Store.StoryOtherTriggerCondition ParseStoryOtherTriggerCondition(string condition, StoryShowPosition position)
        {
            var entries = ThisFunction.SplitComma(condition).Select(entry => entry.Split(':'));
            if (entries.FirstOrDefault(entry => entry is ["s", _]) is not [_, var days]) return new();
            if (position == StoryShowPosition.Message && days != "0") days = $"{Cell.Number(days) + 1}";
            return new() { nextTriggerTime = GenerateRoleVisitTime(days, Day.GetCurrentDay()) };
        }
    }
}
