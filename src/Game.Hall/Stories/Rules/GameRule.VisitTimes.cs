using ClientDefine;
using QVFW;

public static partial class GameRule
{
    // The times from which roles can come again. "10:3" means three days after day 10.
    public static partial class Common
    {
        /// <summary>The time some days after a day. For "0" days it is "", which means at once.</summary>
        public static string GenerateRoleVisitTime(string days, int beginDay) => days == "0" ? "" : $"{beginDay}:{days}";

        /// <summary>Whether a time has come. An empty one always has. One without a colon never comes.</summary>
        public static bool IsReachNextVisitTime(string? time) => string.IsNullOrWhiteSpace(time) || time.Split(':') switch
        {
            [_] => false,
            [var begin, var days] => Day.GetNextDay() >= Cell.Number(begin) + Cell.Number(days),
            _ => true,
        };

        /// <param name="condition">Entries, separated by commas. "s:3" lets the next story wait for three days.</param>
        public static Store.StoryOtherTriggerCondition ParseStoryOtherTriggerCondition(string condition, StoryShowPosition position)
        {
            var entries = ThisFunction.SplitComma(condition).Select(entry => entry.Split(':'));
            if (entries.FirstOrDefault(entry => entry is ["s", _]) is not [_, var days])
                return new();

            if (position == StoryShowPosition.Message && days != "0")
                days = $"{Cell.Number(days) + 1}";

            return new() { nextTriggerTime = GenerateRoleVisitTime(days, Day.GetCurrentDay()) };
        }
    }
}
