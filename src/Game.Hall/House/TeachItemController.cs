/*
 * Fills one entry of the lesson list from a lesson's record and the player's progress, and asks
 * for the level when a button is tapped. InitData decides which panel shows and stores the level's
 * key; both buttons lead to GoPlayGame, which reads that key at the moment of the tap. InitData
 * therefore has to run before a tap can ask for a level.
 */
using ClientDefine.Editor;
using Engine;
using ZodiziHouseScene;
using static KVX.ResourceManager;

namespace Review;

/// <summary>A lesson in the shop's list. It is passed, open, or locked until a certain day and perhaps a certain cat.</summary>
public sealed class TeachItemController : Component
{
    private string mapLevel = "";
    private ScrollRectVertical? leaving;

    /// <summary>Saves the scroll position of the list.</summary>
    public delegate void ScrollRectVertical();

    private SceneObject Panel => Object.Need("Panel");

    public void InitData(ZodiziAdvanceProperty lesson)
    {
        var player = Instance.PlayerData!;
        mapLevel = $"{lesson.mapLevel}";
        // The same text serves as the key among the passed lessons and as the content of the
        // message in GoPlayGame.
        bool isPassed = player.bag.ownedZodiziAdvanced.Contains(mapLevel);
        bool needsCat = lesson.unlockCat.Length > 0;
        bool hasDay = player.day_progress >= lesson.unlockDay;
        bool hasCat = !needsCat || GameRule.Cat.GetOwnedCat(lesson.unlockCat) != null;
        Panel.Write("numberPanel/Text", lesson.id);
        Panel.Write("title", lesson.title);
        Panel.Write("description", lesson.description);
        Panel.Need("AgainPanel").ActiveSelf = isPassed;
        // Just one of the three panels shows, and having passed outweighs the conditions. A lesson
        // for day 5, not passed and without a cat, is locked on day 3 and open from day 5.
        Panel.Need("BeginPanel").ActiveSelf = !isPassed && hasDay && hasCat;
        Panel.Need("LockPanel").ActiveSelf = !isPassed && !(hasDay && hasCat);
        Panel.Write("BeginPanel/Image/reward", $"x{lesson.rewardStar}");
        Panel.Write("LockPanel/Image/reward", $"x{lesson.rewardStar}");
        ShowCondition("Panel", $"第{lesson.unlockDay}天解锁", hasDay);
        // Without a required cat hasCat is true, so this line can't lock the lesson and is hidden.
        ShowCondition("Panel1", "拥有" + GameRule.Cat.GetCatRow(lesson.unlockCat)?.name, hasCat).ActiveSelf = needsCat;
    }

    /// <summary>Runs before the level is asked for.</summary>
    public void SetScrollRectVertical(ScrollRectVertical callback) => leaving = callback;

    protected override void Created()
    {
        Panel.Need<Button>("AgainPanel/Button").AddClickMethod(GoPlayGame);
        Panel.Need<Button>("BeginPanel/Button").AddClickMethod(GoPlayGame);
    }

    private SceneObject ShowCondition(string name, string words, bool isMet)
    {
        var condition = Panel.Need("LockPanel/lockPanel/" + name);
        condition.Write("condition", words);
        condition.Draw("Image", GameStore.LoadTeachUnlockPicture(isMet));
        return condition;
    }

    private void GoPlayGame()
    {
        leaving?.Invoke();
        MainViewMediator.Send(MainViewMediator.MSG_KEY_TO_SCENE_ADVANCED_LEVEL, mapLevel);
    }
}
