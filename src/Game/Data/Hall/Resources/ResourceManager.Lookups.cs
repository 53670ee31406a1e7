using ClientDefine.Editor;
using GameScene;
using static ClientDefine.Store;

namespace KVX;

public partial class ResourceManager
{
    /// <summary>Finds stories, chapters and words in the tables. What isn't there is null, -1 or empty.</summary>
    public static class EditorCommon
    {
        public static RoleEditorProperty? GetRoleEditorDataByNo(string pNo) => Util.GetListDataById(pNo, Instance.RoleEditData?.datas);

        public static StoryEditorProperty? GetStoryEditorDataByNo(string pNo) => Util.GetListDataById(pNo, Instance.StoryEditData?.datas);

        public static StoryEditorProperty? GetStoryPropertyByPreId(string pPreId, List<StoryEditorProperty> pDataList) =>
            pDataList.Find(story => story.pre_story == pPreId);

        /// <summary>The index of the last story that follows the given one. Without an id, the last story that follows none.</summary>
        public static int GetTriggeredStoryListIndexByPreId(string? pPreId, List<TriggeredStory> pDataList) =>
            pDataList.FindLastIndex(story => (story.preStoryId ?? "") == (pPreId ?? ""));

        public static List<StoryBranch> GetBranchSentencesByStoryId(string pStoryId) => GetStoryEditorDataByNo(pStoryId)?.branches ?? [];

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
        public static int GetLikableAdditionValue(RoleEditorProperty pRole, string pZodiziKind)
        {
            int place = Math.Max(0, Array.IndexOf(pRole.like_addition_drink.Split(','), pZodiziKind));
            if (int.TryParse(pRole.like_addition_basevalue.Split(',').ElementAtOrDefault(place), out int value))
                return value;

            Engine.Log.Error($"GetLikableAdditionValue error:RoleID-{pRole.id};basevalue:{pRole.like_addition_basevalue}");
            return 0;
        }

        public static ChapterEditorProperty? GetChapterEditorDataById(string pId) => Util.GetListDataById(pId, Instance.ChapterEdit?.datas);

        public static int GetChapterEditorIndexById(string pId) => Util.GetListIndexById(pId, Instance.ChapterEdit?.datas);
    }

    /// <summary>What a role says on the current day.</summary>
    [PublicAPI]
    public static RoleGameWordProperty GetScheduleRoleWord(string pRoleId) =>
        Util.GetListDataById(Instance.PlayerData?.day_progress ?? 1, Instance.WordScheduleData?.datas)
            ?.visitorWords.Find(words => words.roleId == pRoleId) is { } found
            ? Function.DeepCopy(found)
            : new RoleGameWordProperty();

    public static ZodiziAdvanceProperty? GetZodiziAdvancePropertyByMapLevel(int mapLevel) =>
        Instance.ZodiziAdvanceEditData?.datas.Find(row => row.mapLevel == mapLevel);

    public partial class GameStore
    {
        /// <summary>A copy of the drink that is made of something.</summary>
        [PublicAPI]
        public static ZodiziProperty? GetZodiziByMaterial(string pMaterial) =>
            Instance.ZodiziEditData?.datas.Find(row => row.material == pMaterial) is { } found ? Function.DeepCopy(found) : null;

        [PublicAPI]
        public static string GetZodiziIdByMaterial(string pMaterial) =>
            Instance.ZodiziEditData?.datas.Find(row => row.material == pMaterial)?.id ?? "";

        public static List<CustomerData> GetAppearedNormalCustomers() =>
            ReadPersistentFileWithLit<List<CustomerData?>>("GameData/customer.json").OfType<CustomerData>()
                .Where(customer => customer.customerId != null).ToList();

        public static int GetRoleLikableValue(string pRoleId) =>
            Math.Max(0, GetAppearedNormalCustomers().Find(customer => customer.customerId == pRoleId)?.likeValue ?? 0);

        [PublicAPI]
        public static int GetMaxHeartProgress(int pChapterNo) =>
            Instance.PlayerData!.heartMaxProgress.Where(progress => progress.Key == pChapterNo)
                .Select(progress => progress.Value).FirstOrDefault(-1);
    }
}
