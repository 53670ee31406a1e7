/*
 * Answers questions about the saved state and converts the parts of it that are kept as text. A
 * role's days and a toy's position are packed into strings, and a writer and a reader here share
 * each format, so the two must change together. Both use the invariant culture, so that a save
 * reads the same under any system language. The types at the end hold only data.
 */
using System.Globalization;
using System.Numerics;
using ClientDefine.Editor;

namespace ClientDefine;

public static partial class Store
{
    public partial class Player
    {
        // A guide leaves a negative state when it ends.
        [PublicAPI]
        public bool IsBeginnerGuideCompleted() => guideState_beginner < 0;

        [PublicAPI]
        public bool IsSpecialLevelGuideCompleted() => guideState_specialLevel < 0;

        [PublicAPI]
        public bool IsZodiziChanllengeCompleted() => guideState_zodizi < 0;

        [PublicAPI]
        public bool IsZodiziAdvancedCompleted() => guideState_zodizi_advanced < 0;

        [PublicAPI]
        public bool IsMasterChanllengeCompleted() => guideState_master < 0;

        [PublicAPI]
        public bool IsTakeoutGuideCompleted() => guideState_takeout < 0;

        [PublicAPI]
        public bool IsShelterGuideCompleted() => guideState_shelter < 0;

        [PublicAPI]
        public bool IsMatchGuideCompleted() => guideState_match < 0;

        /// <summary>
        /// Only a foodVip of exactly 1 doubles the limit.
        /// </summary>
        [PublicAPI]
        public int GetMaxCatFood() => foodVip == 1 ? 2 * Constant.CAT_MAX_FOOD_NUMBER : Constant.CAT_MAX_FOOD_NUMBER;
    }

    public partial class Chapter
    {
        /// <summary>
        /// The days of a role; 0 without an entry. All role ids have the same length, so that none is found within another.
        /// </summary>
        [PublicAPI]
        public (int ClassDay, int GameDay) GetScheduleDay(string pClassRoleId)
        {
            // "A01:3:12" splits into three parts and gives (3, 12). An entry with fewer parts, or
            // with text in place of a number, throws.
            string[]? parts = scheduleProgress.Find(entry => entry.Contains(pClassRoleId, StringComparison.Ordinal))?.Trim().Split(':');
            return parts == null
                ? (0, 0)
                : (int.Parse(parts[1], CultureInfo.InvariantCulture), int.Parse(parts[2], CultureInfo.InvariantCulture));
        }

        /// <summary>
        /// Keeps one entry for a role: a second call overwrites the days instead of adding to them.
        /// </summary>
        [PublicAPI]
        public void AddScheduleDay(string pClassRoleId, int pClassDay, int pGameDay)
        {
            string entry = string.Create(CultureInfo.InvariantCulture, $"{pClassRoleId}:{pClassDay}:{pGameDay}");
            // Has to match in the same way as GetScheduleDay, or a role could be written to one
            // entry and read from another.
            int index = scheduleProgress.FindIndex(other => other.Contains(pClassRoleId, StringComparison.Ordinal));
            if (index < 0)
                scheduleProgress.Add(entry);
            else
                scheduleProgress[index] = entry;
        }
    }

    public partial class TriggeredStory
    {
        [PublicAPI]
        public bool IsValidMessage() => showPositionType == (int)StoryShowPosition.Message;

        /// <summary>
        /// A set time such as "10:3" makes this false even after that day, until the text is
        /// emptied.
        /// </summary>
        [PublicAPI]
        public bool IsValid() => otherCondition.nextTriggerTime.Length == 0;
    }

    public partial class CatAppearInfo
    {
        [PublicAPI]
        public bool IsWildCat() => likable < Constant.CAT_MAX_LIKABLE;
    }

    public partial class GroundToyInfo
    {
        [PublicAPI]
        public Vector3 GetPositionValue()
        {
            // "1.5,0,-2" gives (1.5, 0, -2). Fewer than three numbers throw below, and further
            // ones are ignored.
            float[] parts = [.. localPosition.Split(',', StringSplitOptions.RemoveEmptyEntries)
                .Select(part => float.Parse(part, CultureInfo.InvariantCulture))];
            return new(parts[0], parts[1], parts[2]);
        }

        /// <summary>
        /// A culture with decimal commas would write 1.5 as "1,5", which the reader would split
        /// into two numbers.
        /// </summary>
        [PublicAPI]
        public void SetPositionValue(Vector3 position) =>
            localPosition = string.Create(CultureInfo.InvariantCulture, $"{position.X},{position.Y},{position.Z}");

        /// <summary>
        /// Compares exactly, without a tolerance, and parses the text at each call.
        /// </summary>
        [PublicAPI]
        public bool IsPositionEquals(Vector3 position) => GetPositionValue() == position;
    }

    [PublicAPI]
    [Serializable]
    public class TakeoutTicketOwnedInfo : BaseOwnedProperty
    {
        public int dayGive;
        public int forever;
    }

    /// <summary>
    /// As a struct it is copied out of a list, so a changed copy must be stored back.
    /// </summary>
    [PublicAPI]
    [Serializable]
    public struct RedDotInfo
    {
        public string? key;
        public int count;
        public bool isChecked;
    }

    [PublicAPI]
    [Serializable]
    public struct ZodiziHouseRedDot
    {
        public List<RedDotInfo>? communication_friends_part;
        public List<RedDotInfo>? communication_messages_part;
    }

    [PublicAPI]
    [Serializable]
    public class CookingData
    {
        public int type;
        public string? code;
        public int count;
    }
}
