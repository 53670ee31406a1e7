/*
 * Shows the floors' rewards as a scrolling list and reports taps on them. ShowView fills the list
 * at the start and again after a reward has been taken. A tapped row sends its index as a message,
 * which the form receives and passes to GetRewardAction.
 */
using Engine;
using LevelScene;
using QVFW;

namespace StallMatchScene;

/// <summary>The list of the rewards for the tower's floors. It opens where the next reward waits.</summary>
public sealed class StallMatchRewardUIForm : LevelForm
{
    private const int RowsAbove = 2;

    private List<StallMatchRewardDataInfo> itemDatas = [];

    public Gloabal.ProConst.ItemSelectAction? GetRewardAction { get; set; }

    public void ShowView(StallMatchRewardData data)
    {
        // Has to be read before itemDatas is replaced below, as an empty list is the sign that
        // nothing was shown yet.
        bool isFirst = itemDatas.Count == 0;
        var list = Part("ScrollView_TopToBottom").Get<RowsView>()!;
        itemDatas = data.stallMatchRewardDataInfos;
        Object.Write("UI/Bottom/Text", $"目前到达第{data.currentLevel}层");
        list.Show(itemDatas.Count, row => row.Cell<StallMatchRewardItem>().SetItemData(itemDatas[row.Index], row.Index));
        // Only the first fill scrolls, so taking a reward doesn't move the list. A currentIndex of
        // 7 goes to row 5, and 0 to 2 go to row 0.
        if (isFirst)
            list.GoTo(Math.Max(0, data.currentIndex - RowsAbove));
    }

    protected override void InitForm()
    {
        StandAsPage();
        Own(new StallMatchRewardDataProxy());
        Own(new StallMatchRewardUIFormMediator(this));
        Listen<int>(ProConst.MessageName.MESSAGE_StallGetReward, row => GetRewardAction?.Invoke(row));
        OnClick("CloseButton", CloseSound, () => CloseUIForm());
    }
}

/// <summary>A floor's reward in the list.</summary>
public sealed class StallMatchRewardItem : GridListViewChildItem
{
    public void SetItemData(StallMatchRewardDataInfo reward, int index)
    {
        mItemDataIndex = index;
        Object.Write("IndexText", $"到达第{reward.level}层");
        RewardPicture.Show(Object.Part("Goods"), reward);
        // A floor not yet reached shows neither button; a reached one shows exactly one of the
        // two.
        Object.Show("getButton", reward is { isEnableGet: true, hadGot: false });
        Object.Show("hadGotButton", reward is { isEnableGet: true, hadGot: true });
    }

    /// <summary>
    /// Sends the row kept by SetItemData, because the command looks the reward up by its position.
    /// </summary>
    public override void OnItemSelected() =>
        SendMessage(Gloabal.ProConst.MessageType.MESSAGE_Select, ProConst.MessageName.MESSAGE_StallGetReward, mItemDataIndex);
}

public sealed class RewardButtonAnimate() : SwayingMarker(0, 0.5f, 2, Ease.InOutQuad);
