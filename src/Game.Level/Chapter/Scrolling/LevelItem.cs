/*
 * Fills one row of the scrolling list from a level and reports its selection by position, which
 * LevelListUIForm looks up in its own list.
 */
using Engine;
using QVFW;

namespace LevelScene;

/// <summary>A level in the earlier chapter page, whose levels scroll.</summary>
public sealed class LevelItem : GridListViewChildItem
{
    public void SetItemData(LevelItemData data, int index)
    {
        mItemDataIndex = index;
        Object.Name = $"LevelItemPrefab{index}";
        Object.Write("LevelText", $"{data.smallLevel}");
        Object.Write("LevelNameText", data.levelTitle);
        ShowIcon("BoxImage", data.boxIcon);
        ShowIcon("PersonImage", data.personIcon);
        // A level in Playing gets NewIcon and StartImage, a won one its stars and StartImage, a
        // locked one just LockImage.
        Object.Show("NewIcon", data.state == ChallengeState.Playing);
        Object.Show("Star", data.state == ChallengeState.Unlock);
        Object.Show("StartImage", data.state != ChallengeState.Lock);
        Object.Show("LockImage", data.state == ChallengeState.Lock);
        Object.Part("Star").Get<StarComponent>()!.SetStar(data.starCount, showAnimate: false);
    }

    public override void OnItemSelected() =>
        SendMessage(Gloabal.ProConst.MessageType.MESSAGE_Select, ProConst.MessageName.MESSAGE_SmallLevel, mItemDataIndex);

    /// <summary>
    /// Null hides the part, so a row that is filled again does not keep the picture of another
    /// level.
    /// </summary>
    private void ShowIcon(string part, Picture? icon)
    {
        Object.Paint(part, icon);
        Object.Show(part, icon != null);
    }
}
