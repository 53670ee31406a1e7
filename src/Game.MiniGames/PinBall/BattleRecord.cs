/*
 * Adds one match to a side's totals: wins and matches share one text entry, and the streak has its
 * own number.
 */
using Engine;

namespace PinBallScene;

/// <summary>Wins, matches and the streak, kept in the preferences apart from the archive.</summary>
internal static class BattleRecord
{
    public static void Add(Preferences store, int sideId, bool isWon)
    {
        string battle = $"{sideId}_battle";
        string streak = $"{sideId}_liansheng";

        if (store.GetString(battle).Split('_') is not [var first, var second]
            || !int.TryParse(first, out int wins) || !int.TryParse(second, out int matches))
        {
            // Both are cleared, since "3_x" would otherwise keep its 3 wins while the matches
            // start again from zero.
            wins = 0;
            matches = 0;
        }

        // A stored "3_7" becomes "4_8" after a win and "3_8" after a loss.
        store.SetString(battle, $"{wins + (isWon ? 1 : 0)}_{matches + 1}");
        store.SetInt(streak, isWon ? store.GetInt(streak) + 1 : 0);
        store.Flush();
    }
}
