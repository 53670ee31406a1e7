using Engine;
using KVX;
using QVFW;
using Zodizi;

namespace Dialog3D;

/// <summary>What the player must do for a new recipe, and the button that takes it.</summary>
public sealed class FoodRuleDetailUIMediator : BaseDialogMediator<FoodRuleDetailUI>
{
    private FoodRuleDetailOutput mRuleDetial = new();

    public override Dictionary<string, Action<INotification>> ListNotification() =>
        new() { [Define.Notify.MenuDevelop_RuleDetial] = told => Show((FoodRuleDetailOutput)told.Body!) };

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        view.AddClickEvent(view.closeButton, Dismiss, SoundAudio3DEnum.Dialog_Close);
        SelfFunction.AddClickListener(view.rewardButton, Claim, SoundAudio3DEnum.System_ClickSound);
        SendDisposableCommand<InitFoodRuleDetailCommand>(data);
    }

    private void Show(FoodRuleDetailOutput detail)
    {
        mRuleDetial = detail;
        view.title.Text = detail.name;
        view.description.Text = detail.description;
        view.rewardButton.Interactive = detail.isAllComplete;
        view.rewardButton.Object.Need<Text>("label").Text = detail.isDone ? "已领取" : "领取";
        view.AddGridAdapter(view.conditions, new FoodRuleConditionScrollAdapter { dataList = detail.conditions });
        view.AddGridAdapter(view.rewards, new BigRewardScrollAdapter(view, detail.rewards));
    }

    private void Claim()
    {
        if (!mRuleDetial.isAllComplete)
            return;

        Dismiss();
        FoodRules.Claim(mRuleDetial);
    }
}

public sealed class FoodRuleConditionScrollAdapter : Adapter<FoodRuleConditionOutput>
{
    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var condition = dataList![position];
        itemView.Need<Text>("name").Text = condition.name;
        itemView.Need("progress").ShowProgress(condition.currentNum, condition.needNum);
        itemView.Need("progress").ActiveSelf = !condition.isComplete;
        itemView.Need("completed").ActiveSelf = condition.isComplete;
        itemView.Need("line").ActiveSelf = position < dataList.Count - 1;
        return itemView;
    }
}
