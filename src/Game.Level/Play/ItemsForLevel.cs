namespace LevelScene;

/// <summary>Whether the player can serve the prepared level, and with what.</summary>
internal static class ItemsForLevel
{
    /// <summary>
    /// For each of the three requirements the dishes or cats that carry its labels, the best first. Null, after a notice, when the player
    /// has nothing for one of them.
    /// </summary>
    public static List<OwnedInfo>[]? FindOrExplain()
    {
        var found = new List<OwnedInfo>[PlayLevelData.Slots];
        foreach (var (slot, require) in LevelProxies.Prepared.levelRequireInfo.All.Index())
        {
            var items = Rule.GetRequireList(slot + 1, require.requireType, require.requireLabels, OwnedChildItem.NoMatch);
            if (items.Count == 0)
            {
                var missing = new ConditionNotEnoughData
                {
                    requireType = require.requireType,
                    label = require.requireLabels.FirstOrDefault(),
                    furtherLabels = [.. require.requireLabels.Skip(1)],
                };
                Facade.GetInstance().SendCommand(ProConst.Notify.COMMAND_ConditionNotEnough, missing);
                return null;
            }

            found[slot] = [.. items.OrderByDescending(item => item.totalExperience)];
        }

        return found;
    }
}
