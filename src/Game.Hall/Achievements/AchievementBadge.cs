/*
 * Turns a level record into badge text: Max on the last level, else the level split from its name,
 * else Lv.1.
 */
namespace Review;

public static class AchievementBadge
{
    extension(Definition.Store.AchievementOutput achievement)
    {
        /// <summary>The level that the achievement's badge shows.</summary>
        public string Badge =>
            achievement.isTheLast ? "Max"
            : Zodizi.Notice.SplitLevel(achievement.name).Level is { Length: > 0 } level ? level
            : "Lv.1";
    }
}
