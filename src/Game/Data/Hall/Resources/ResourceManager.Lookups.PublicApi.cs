using ClientDefine.Editor;

namespace KVX;

public partial class ResourceManager
{
    /// <summary>What a role says on the day that is being played; between levels, on the last one that was played.</summary>
    [PublicAPI]
    public static RoleGameWordProperty GetScheduleRoleWord(string pRoleId)
    {
        int day = Instance.PlayerData is { } player ? player.day_progress - (player.inGame ? 0 : 1) : 0;
        var words = Util.GetListDataById(day, Instance.WordScheduleData?.datas)?.visitorWords.Find(role => role.roleId == pRoleId);
        return words == null ? new RoleGameWordProperty() : Function.DeepCopy(words);
    }

    public static partial class EditorCommon
    {
        /// <summary>The texts for a comma list of keys. Where several words have the same key, the last one is taken.</summary>
        [PublicAPI]
        public static string[] GetWordsEditorSentences(int pWordType, string? keys)
        {
            var row = Util.GetListDataById(pWordType, Instance.WordsEdit?.datas);
            return row == null || string.IsNullOrEmpty(keys)
                ? []
                : [.. keys.Trim().Split(',').Select(key => row.words.FindLast(word => word.key == key)?.value ?? "")];
        }

        /// <summary>
        /// How much a drink adds to a role's liking for the player. A drink that the role
        /// doesn't list counts as the first one that it does.
        /// </summary>
        [PublicAPI]
        public static int GetLikableAdditionValue(RoleEditorProperty pRole, string pZodiziKind)
        {
            int place = Math.Max(0, Array.IndexOf(pRole.like_addition_drink.Split(','), pZodiziKind));
            if (int.TryParse(pRole.like_addition_basevalue.Split(',').ElementAtOrDefault(place), out int value))
                return value;

            Engine.Log.Error($"GetLikableAdditionValue error:RoleID-{pRole.id};basevalue:{pRole.like_addition_basevalue}");
            return 0;
        }
    }

    public partial class GameStore
    {
        /// <summary>A copy of the drink that is made of something.</summary>
        [PublicAPI]
        public static ZodiziProperty? GetZodiziByMaterial(string pMaterial) =>
            Instance.ZodiziEditData?.datas.Find(row => row.material == pMaterial) is { } found ? Function.DeepCopy(found) : null;

        [PublicAPI]
        public static string GetZodiziIdByMaterial(string pMaterial) =>
            Instance.ZodiziEditData?.datas.Find(row => row.material == pMaterial)?.id ?? "";

        [PublicAPI]
        public static int GetMaxHeartProgress(int pChapterNo) =>
            Instance.PlayerData!.heartMaxProgress.Where(progress => progress.Key == pChapterNo)
                .Select(progress => progress.Value).FirstOrDefault(-1);
    }
}
