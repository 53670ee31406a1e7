using System.Globalization;
using KVX;
using QVFW;

public static partial class GameRule
{
    /// <summary>
    /// The hall's clock, in Unix seconds: the server's once it has sent one, else the device's. An empty stamp means never.
    /// </summary>
    public static partial class Time
    {
        private const int Hour = 3600;
        private const int ThreeHours = 3 * Hour;

        public static long current => GetCurrentTime();

        public static DateTime currentTime => TimeUtil.GetTime(current);

        public static string currentStamp => current.ToString(CultureInfo.InvariantCulture);

        internal static long Uptime => (long)TimeHelper.realtimeSinceStartup;

        public static long GetCurrentTime() =>
            SysConfig.NetOn && ResourceManager.Instance.PhoneData is { serverTimestamp.Length: > 0 } phone
                ? Seconds(phone.serverTimestamp) + Uptime - Seconds(phone.gameStartTime)
                : TimeUtil.GetTimeStampNow();

        /// <summary>Whether a new day has begun since a stamp: its year, its month or its day of the month is lower than today's.</summary>
        public static bool IsNewDay(string? stamp)
        {
            if (stamp is null or "" or "0")
                return true;

            var then = TimeUtil.GetTime(stamp);
            var now = currentTime;
            return then.Year < now.Year || then.Month < now.Month || then.Day < now.Day;
        }

        /// <summary>The seconds until a stamp; negative when it has passed.</summary>
        public static long GetExpireLength(string? stamp) => string.IsNullOrEmpty(stamp) ? 0 : Seconds(stamp) - current;

        public static bool IsExpire(string? stamp) => GetExpireLength(stamp) < 1;

        /// <summary>
        /// Whether seven days have begun since the stamp's date, on whatever weekday that was. <see cref="IsNewMonth"/> counts thirty days
        /// in the same way.
        /// </summary>
        public static bool IsNewWeek(string? stamp) => HaveDaysBegun(stamp, 7);

        public static bool IsNewMonth(string? stamp) => HaveDaysBegun(stamp, 30);

        public static bool IsNewHour(string? stamp) => HavePassed(stamp, Hour);

        public static bool IsNewThreeHour(string? stamp) => HavePassed(stamp, ThreeHours);

        internal static bool HaveDaysBegun(string? stamp, int days) =>
            string.IsNullOrEmpty(stamp) || currentTime >= TimeUtil.GetTime(stamp).Date.AddDays(days);

        private static bool HavePassed(string? stamp, int seconds) => string.IsNullOrEmpty(stamp) || current - Seconds(stamp) >= seconds;

        private static long Seconds(string stamp) => long.Parse(stamp, CultureInfo.InvariantCulture);
    }
}
