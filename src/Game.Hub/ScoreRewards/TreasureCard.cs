using Dialog3D;
using Engine;
using Gloabal;
using QVFW;
using Zodizi;

namespace Davo3VScene;

/// <summary>Shows what waits on the last step of the ladder.</summary>
public sealed class ShopScoreMaxVipRewardUIForm : BaseDialog<ShopScoreMaxVipRewardUIFormMediator>
{
    public Button Button { get; set; } = null!;

    public GridView goods { get; set; } = null!;

    public Text condition { get; set; } = null!;
}

public sealed class ShopScoreMaxVipRewardUIFormMediator : BaseDialogMediator<ShopScoreMaxVipRewardUIForm>
{
    public override void OnRegister()
    {
        base.OnRegister();
        var ladder = ShopScoreRewardData.GetViewData();
        var top = ladder[ladder.Top];
        view.condition.Text = top.hadGot ? "它们已经是你的啦" : $"持有宝藏卡，声望达到{top.index}级就能带回家";
        view.AddGridAdapter(view.goods.Object, new RewardScrollAdapter(view, [.. ladder.TopRewards.Select(reward => reward.View)]));
        view.AddClickEvent(view.Button, Dismiss, SoundAudio3DEnum.Dialog_Close);
    }
}
