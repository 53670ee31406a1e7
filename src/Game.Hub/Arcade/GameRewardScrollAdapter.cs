using Dialog3D;
using Engine;

namespace Davo3VScene;

/// <summary>The rewards for a small game's levels or points.</summary>
public sealed class GameRewardScrollAdapter : KVX.Adapter<GameRewardItemViewData>
{
    public void Show(GameRewardViewData data)
    {
        dataList = data.rewardList;
        NotifyDataChanged();
    }

    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var reward = dataList![position];
        bool countsScore = reward.recordType == GameItemViewData.ScoreGame;
        itemView.Need<Text>("title").Text = countsScore ? "累计分数" : $"达到{reward.level}关";
        itemView.Need<Text>("score").Text = reward.score;
        itemView.Need("score").ActiveSelf = countsScore;
        itemView.Need("bright").ActiveSelf = reward.status != GameRewardStatus.Unreached;
        itemView.Need<Image>("goods/img").Picture = reward.imgSprite;
        itemView.Need<Text>("goods/num").Text = "x" + reward.count;
        foreach (var tag in itemView.Need("tags").Children)
            tag.ActiveSelf = tag.Index == (int)reward.status;

        SelfFunction.AddClickListener(itemView.Need<Button>("touchArea"), () => Tap(reward));
        return itemView;
    }

    private void Tap(GameRewardItemViewData reward)
    {
        if (reward.status == GameRewardStatus.Reached)
        {
            SendCommand(Define.Notify.GameReward_Get, reward.id);
        }
        else
        {
            SendInstanceCommand<ShowDialogCommand>(
                Dialog3D.Define.UIName.BuyGoods, new BuyGoodsInput { goodsType = reward.goodsType, id = reward.rewardId });
        }
    }
}
