namespace LevelScene;

/// <summary>Whether the player can serve the prepared level, and with what.</summary>
internal static class ItemsForLevel
{
    /// <summary>
    /// For each of the three requirements the dishes or cats that carry its labels, the best first. Null, after a notice, when nothing that
    /// the player has brings a point for each of a requirement's labels, as such a level can't be won.
    /// </summary>
    public static List<OwnedInfo>[]? FindOrExplain()
    {
        var found = new List<OwnedInfo>[PlayLevelData.Slots];
        foreach (var (slot, require) in LevelProxies.Prepared.levelRequireInfo.All.Index())
        {
            var items = Rule.GetRequireList(slot + 1, require.requireType, require.requireLabels, OwnedChildItem.NoMatch);
            if (!items.Exists(item => item.Helps))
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

            found[slot] = [.. items.OrderByDescending(item => item.Helps).ThenByDescending(item => item.totalExperience)];
        }

        return found;
    }
}
