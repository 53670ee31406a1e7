/*
 * Looks up rows of the loaded tables by id or by another field, and reads the customers whom the
 * player has met from their save. The table lookups go through Instance and treat a table that
 * isn't loaded like a missing row. Customers are read from the file at each call, so the result is
 * always a new list.
 */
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

        /// <summary>
        /// Takes the first story that follows the given one, while the index lookup below takes the
        /// last.
        /// </summary>
        public static StoryEditorProperty? GetStoryPropertyByPreId(string pPreId, List<StoryEditorProperty> pDataList) =>
            pDataList.Find(story => story.pre_story == pPreId);

        /// <summary>The index of the last story that follows the given one. Without an id, the last story that follows none.</summary>
        public static int GetTriggeredStoryListIndexByPreId(string? pPreId, List<TriggeredStory> pDataList) =>
            pDataList.FindLastIndex(story => (story.preStoryId ?? "") == (pPreId ?? ""));

        public static List<StoryBranch> GetBranchSentencesByStoryId(string pStoryId) => GetStoryEditorDataByNo(pStoryId)?.branches ?? [];

        public static ChapterEditorProperty? GetChapterEditorDataById(string pId) => Util.GetListDataById(pId, Instance.ChapterEdit?.datas);

        public static int GetChapterEditorIndexById(string pId) => Util.GetListIndexById(pId, Instance.ChapterEdit?.datas);
    }

    public static ZodiziAdvanceProperty? GetZodiziAdvancePropertyByMapLevel(int mapLevel) =>
        Instance.ZodiziAdvanceEditData?.datas.Find(row => row.mapLevel == mapLevel);

    public partial class GameStore
    {
        /// <summary>
        /// Null entries and customers without an id are dropped, so callers can use both without a
        /// test.
        /// </summary>
        public static List<CustomerData> GetAppearedNormalCustomers() =>
            ReadPersistentFileWithLit<List<CustomerData?>>("GameData/customer.json").OfType<CustomerData>()
                .Where(customer => customer.customerId != null).ToList();

        /// <summary>
        /// An unknown role counts as 0, and so does a negative value: -5 gives 0. Each call reads
        /// the whole file.
        /// </summary>
        public static int GetRoleLikableValue(string pRoleId) =>
            Math.Max(0, GetAppearedNormalCustomers().Find(customer => customer.customerId == pRoleId)?.likeValue ?? 0);
    }
}
