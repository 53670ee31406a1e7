/*
 * Fills the slots of a map's picture with its chapters, matching them by order: the first child
 * that isn't the ground gets the first chapter. InitForm collects the slots, InitItemData
 * furnishes them once, and SetItemData can then run as often as the data changes. A click is sent
 * as a message with the chapter's number, which the map's form receives.
 */
using Engine;
using QVFW;

namespace LevelScene;

/// <summary>The picture of a map. Each child but the ground is the slot of a chapter.</summary>
public sealed class LevelMapItem : GridListViewChildItem
{
    private List<SceneObject> levelArray = [];

    public void InitItemData(List<BigLevelInfo> chapters)
    {
        foreach (var (slot, chapter) in levelArray.Zip(chapters))
        {
            // The handler below keeps the chapter it was made with, so later lists must hold the
            // same chapters in the same order.
            World.Templates.Make(@"LevelScene\UIPrefabs\BigLevelItem", slot);

            // On the whole slot, as a closed chapter has no button and must still say why it is closed.
            RegisterGameObjectEvent(slot, PointerKinds.Click, _ => LevelButtonOnClick(chapter.bigLevel));
        }

        // Zip ends with the shorter list, so slots beyond the last chapter would otherwise stand
        // empty on the map.
        levelArray.Skip(chapters.Count).ToList().ForEach(slot => slot.ActiveSelf = false);
    }

    public void SetItemData(List<BigLevelInfo> chapters)
    {
        foreach (var (slot, chapter) in levelArray.Zip(chapters))
        {
            bool isLocked = chapter.state == BigLevelState.Lock;
            // The score is asked first, so exactly one of the three texts shows. A shop that lacks
            // both score and level shows only the score it needs; one that lacks neither shows the
            // chapter's name.
            bool lacksScore = chapter.LacksScore, lacksLevel = !lacksScore && chapter.LacksLevel;
            slot.Show("LevelButton", !isLocked);
            slot.Show("Image/LockImage", isLocked);
            slot.Show("Image/NewImage", chapter.showNewArrow);
            slot.Show("Image/RedDotImage", chapter.showRedDot);
            slot.Write("LevelButton/Text", $"关卡 {chapter.bigLevel}");
            ShowText(slot, "Image/NameText", chapter.name, !lacksScore && !lacksLevel);
            ShowText(slot, "Image/ScoreText", $"需要声望{chapter.shopScore}", lacksScore);
            ShowText(slot, "Image/ShopLevelText", $"需要等级{chapter.shopLevel}", lacksLevel);
        }
    }

    public void LevelButtonOnClick(int level)
    {
        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Dialog_Open);
        QVFW.Log.Info($"LevelButtonOnClick {level}");
        SendMessage(Gloabal.ProConst.MessageType.MESSAGE_Select, ProConst.MessageName.MESSAGE_BigLevel, level);
    }

    protected override void InitForm() => levelArray = [.. Object.Children.Where(child => child.Name != "BG")];

    private static void ShowText(SceneObject slot, string path, string text, bool isShown)
    {
        slot.Write(path, text);
        slot.Show(path, isShown);
    }
}
