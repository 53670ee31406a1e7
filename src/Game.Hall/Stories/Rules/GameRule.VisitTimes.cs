using ClientDefine;
using KVX;
using QVFW;

public static partial class GameRule
{
    // The times from which roles can come again. "10:3" means three days after day 10.
    public static partial class Common
    {
        /// <summary>The time some days after a day. For "0" days it is "", which means at once.</summary>
        public static string GenerateRoleVisitTime(string days, int beginDay) => days == "0" ? "" : $"{beginDay}:{days}";

        /// <summary>The time some days after a day. When no day is given, the present one counts.</summary>
        [PublicAPI]
        public static string GenerateNextVisitBeginTime(string days, int beginDay) =>
            GenerateRoleVisitTime(days, beginDay < 1 ? Day.GetCurrentDay() : beginDay);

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

        [PublicAPI]
        public static void SaveRoleNextVisitTime(string roleId, string time)
        {
            var roles = ResourceManager.Instance.ChapterData!.triggeredRoles;
            var role = roles.Find(known => known.id == roleId);
            if (role == null)
                roles.Add(role = new Store.TriggeredRole { id = roleId });

            role.nextVisitTime = time;
            ClientDefineFunction.Save(ResourceManager.Instance.ChapterData);
        }

        /// <summary>The time itself, or "" when there is nothing to wait for.</summary>
        [PublicAPI]
        public static string MinusRoleNextVisitTime(string time) =>
            time.Trim().Split(':') is [_, var days] && Cell.Number(days) != 0 ? time.Trim() : "";

        /// <summary>Lets a role wait once more for the same number of days, counted from the next day.</summary>
        [PublicAPI]
        public static bool CorrectRoleNextVisitTime(string roleId)
        {
            var role = ResourceManager.Instance.ChapterData!.triggeredRoles.Find(known => known.id == roleId);
            if (role is not { id.Length: > 0 } || role.nextVisitTime.Split(':') is not [_, var days])
                return false;

            SaveRoleNextVisitTime(roleId, GenerateNextVisitBeginTime($"{Math.Abs(Cell.Number(days))}", Day.GetNextDay()));
            return true;
        }

        /// <summary>Always true: every role can be a passer-by.</summary>
        [PublicAPI]
        public static bool IsPasserbyRole(string roleId) => true;

        /// <summary>Whether a role belongs to the stories called strange news.</summary>
        [PublicAPI]
        public static bool IsStrangeNewsRole(string roleId) => roleId.Trim().StartsWith("e", StringComparison.OrdinalIgnoreCase);
    }
}
