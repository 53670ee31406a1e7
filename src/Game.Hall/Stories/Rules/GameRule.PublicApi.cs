using ClientDefine;
using KVX;
using QVFW;

public static partial class GameRule
{
    public static partial class Common
    {
        /// <summary>The time some days after a day. When no day is given, the present one counts.</summary>
        [PublicAPI]
        public static string GenerateNextVisitBeginTime(string days, int beginDay) =>
            GenerateRoleVisitTime(days, beginDay < 1 ? Day.GetCurrentDay() : beginDay);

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
