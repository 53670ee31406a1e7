using ClientDefine.Editor;
using GameScene;
using static ClientDefine.Store;

namespace KVX;

public partial class ResourceManager
{
    /// <summary>Finds stories, chapters and words in the tables. What isn't there is null, -1 or empty.</summary>
    public static partial class EditorCommon
    {
        public static RoleEditorProperty? GetRoleEditorDataByNo(string pNo) => Util.GetListDataById(pNo, Instance.RoleEditData?.datas);

        public static StoryEditorProperty? GetStoryEditorDataByNo(string pNo) => Util.GetListDataById(pNo, Instance.StoryEditData?.datas);

        public static StoryEditorProperty? GetStoryPropertyByPreId(string pPreId, List<StoryEditorProperty> pDataList) =>
            pDataList.Find(story => story.pre_story == pPreId);

        /// <summary>The index of the last story that follows the given one. Without an id, the last story that follows none.</summary>
        public static int GetTriggeredStoryListIndexByPreId(string? pPreId, List<TriggeredStory> pDataList) =>
            pDataList.FindLastIndex(story => (story.preStoryId ?? "") == (pPreId ?? ""));

        public static List<StoryBranch> GetBranchSentencesByStoryId(string pStoryId) => GetStoryEditorDataByNo(pStoryId)?.branches ?? [];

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

    public static ZodiziAdvanceProperty? GetZodiziAdvancePropertyByMapLevel(int mapLevel) =>
        Instance.ZodiziAdvanceEditData?.datas.Find(row => row.mapLevel == mapLevel);

    public partial class GameStore
    {
        public static List<CustomerData> GetAppearedNormalCustomers() =>
            ReadPersistentFileWithLit<List<CustomerData?>>("GameData/customer.json").OfType<CustomerData>()
                .Where(customer => customer.customerId != null).ToList();

        public static int GetRoleLikableValue(string pRoleId) =>
            Math.Max(0, GetAppearedNormalCustomers().Find(customer => customer.customerId == pRoleId)?.likeValue ?? 0);
    }
}
