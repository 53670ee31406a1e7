using Engine;

namespace RareviZudiriMatchScene;

public static partial class ProConst
{
    public static partial class ConstValue
    {
        /// <summary>About how many take part at this time of the day.</summary>
        [PublicAPI]
        public static int GetRandomPlayers()
        {
            var time = World.Current.Time.Date.TimeOfDay;
            var (least, most) = time.TotalHours switch
            {
                > 6 and < 11 => (58, 71),
                > 11 and < 13 => (150, 259),
                > 13 and < 19 => (101, 1224),
                > 19 => (7001, 8008),
                > 0 and < 2 => (456, 561),
                _ => (100, 109),
            };
            return World.Current.Random.Next(least, most + 1);
        }
    }
}
