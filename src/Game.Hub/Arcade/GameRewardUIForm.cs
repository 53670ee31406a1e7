using Dialog3D;
using Engine;
using QVFW;
using Zodizi;

namespace Davo3VScene;

/// <summary>All rewards of the selected mini-game.</summary>
public sealed class GameRewardUIForm : BaseDialog<GameRewardUIFormMediator>
{
    public SceneObject rewardList { get; set; } = null!;

    public Button btn_close { get; set; } = null!;
}

public sealed class GameRewardUIFormMediator : BaseDialogMediator<GameRewardUIForm>
{
    private readonly GameRewardScrollAdapter rewards = new();

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.GameReward_Init] = told => rewards.Show((GameRewardViewData)told.Body!),
    };

    public override void OnRegister()
    {
        base.OnRegister();
        GameRewardInitCommand.RegisterBoth();
        view.AddListAdapter(view.rewardList, rewards);
        view.AddClickEvent(view.btn_close, Dismiss, SoundAudio3DEnum.Dialog_Close);
        SendCommand(Define.Notify.GameReward_Init);
    }
}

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
        {
            tag.ActiveSelf = tag.Index == (int)reward.status;
        }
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
