/*
 * Maps a level number to a fresh rules object, which Main then starts, updates and ends. A new
 * object for each attempt means that timers and counts start over on a replay.
 */
using Engine;

namespace CatGameScene;

/// <summary>Makes the rules of a level of the cat game. Many levels have some of their own.</summary>
public static class LevelFactory
{
    /// <summary>
    /// Consulted only when no arm of the switch names the level: 25 gives a DoubleCat with a target
    /// of two, 26 a plain LevelBase with a target of one.
    /// </summary>
    private static readonly int[] twoCats =
        [25, 41, 50, 53, 54, 56, 57, 60, 62, 64, 65, 67, 68, 70, 71, 74, 75, 77, 80, 81, 87, 90, 91, 93, 96, 98];

    private static readonly PerWorld<LevelBase?> last = new(() => null);

    /// <summary>The level that was made last.</summary>
    public static LevelBase? levelClass => last.Value;

    public static LevelBase CreatLevel(int level)
    {
        Log.Info($"level:{level}");
        return last.Value = level switch
        {
            3 => new level3(),
            5 or 21 => new BalloonPath(),
            8 => new Level8(),
            9 => new Level9(),
            11 => new Level11(),
            12 => new Level12(),
            13 => new Level13(),
            14 => new Level14(),
            15 => new Level15(),
            16 => new Level16(),
            17 => new Level17(),
            18 => new Level18(),
            19 => new Level19(),
            29 => new Level29(),
            39 => new Level39(),
            45 => new Level45(),
            _ => twoCats.Contains(level) ? new DoubleCat() : new LevelBase(),
        };
    }
}
