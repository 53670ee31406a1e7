/*
 * Prepares a sample player and then opens a customer or story dialog for that player. Every method
 * that opens something runs MakePlayer first, because the dialogs take no player as an argument:
 * the state lies in the shared records of ResourceManager and in the customer file.
 */
using Review;
using static KVX.ResourceManager;

namespace Gallery;

/// <summary>The stories, for a player who has met some customers and heard the first stories of three.</summary>
public static class StorySamples
{
    public static void MakePlayer()
    {
        HallPlayer.Make();
        Instance.UserData!.sex = 0;
        foreach (string id in (string[])["B0601", "B0602", "B0603", "B0101", "A0101", "A0105"])
        {
            // Each id must name a story in the editor data, since a missing row isn't handled
            // here.
            var row = EditorCommon.GetStoryEditorDataByNo(id)!;
            ClientDefineFunction.AddTriggerStory(Instance.ChapterData!, row.story_line_is, row);
        }

        (string Id, int Like)[] met = [("A01", 150), ("D01", 120), ("B01", 35), ("D02", 64), ("D10", -5), ("D21", 18), ("B06", 200)];
        WritePersistentFileWithLit("GameData/customer.json",
            met.Select(role => new GameScene.CustomerData { customerId = role.Id, likeValue = role.Like }).ToList());
    }

    public static CustomerDialog Customers()
    {
        MakePlayer();
        return DialogManager.Instance.ShowCustomerDialog();
    }

    public static void Customer(string roleId)
    {
        MakePlayer();
        DialogManager.Instance.ShowGeneralItemDialog().InitData(EditorCommon.GetRoleEditorDataByNo(roleId)!);
    }

    public static void Chapter(string roleId)
    {
        MakePlayer();
        DialogManager.Instance.ShowChapterItemDialog().InitData(EditorCommon.GetRoleEditorDataByNo(roleId)!);
    }

    public static ZodiziStoryDialog Story(string roleId, string storyId)
    {
        MakePlayer();
        // Must come after MakePlayer, which sets 0. An id such as "B0601" keeps 0, while one that
        // ends in a capital B gets 1.
        Instance.UserData!.sex = storyId.EndsWith('B') ? 1 : 0;
        var dialog = DialogManager.Instance.ShowZodiziStoryDialog();
        dialog.SetStoryInfo(roleId, storyId, needSaveCache: false);
        return dialog;
    }
}
