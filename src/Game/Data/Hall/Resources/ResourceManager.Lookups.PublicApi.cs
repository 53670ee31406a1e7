using ClientDefine.Editor;

namespace KVX;

public partial class ResourceManager
{
    /// <summary>What a role says on the current day.</summary>
    [PublicAPI]
    public static RoleGameWordProperty GetScheduleRoleWord(string pRoleId) =>
        Util.GetListDataById(Instance.PlayerData?.day_progress ?? 1, Instance.WordScheduleData?.datas)
            ?.visitorWords.Find(words => words.roleId == pRoleId) is { } found
            ? Function.DeepCopy(found)
            : new RoleGameWordProperty();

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
