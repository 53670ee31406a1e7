using Engine;
using Gloabal;
using KVX;
using QVFW;
using Zodizi;

namespace Dialog3D;

/// <summary>Shows what a set of dishes asks for next, and what it gives.</summary>
public sealed class FoodRuleDetailUI : BaseDialog<FoodRuleDetailUIMediator>
{
    public Text title { get; set; } = null!;

    public Text description { get; set; } = null!;

    public SceneObject conditions { get; set; } = null!;

    public SceneObject rewards { get; set; } = null!;

    public Button closeButton { get; set; } = null!;

    public Button rewardButton { get; set; } = null!;
}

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
        view.AddGridAdapter(view.conditions, new FoodRuleConditionScrollAdapter { dataList = detail.conditions });
        view.AddGridAdapter(view.rewards, new BigRewardScrollAdapter(view, detail.rewards));
    }

    private void Claim()
    {
        if (!mRuleDetial.isAllComplete) return;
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

/// <summary>Lists the sets of dishes in rows of the template "FoodRuleRow".</summary>
public sealed class FoodRuleScrollAdapter : Adapter<FoodRuleOutput>
{
    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var rule = dataList![position];
        if (rule.iconPath.Length > 0) itemView.Need<Image>("head").Picture = Rule.Load("", rule.iconPath);
        itemView.Need<Text>("name").Text = rule.name;
        itemView.Need("levelPanel").ActiveSelf = rule.level > 0;
        itemView.Need<Text>("levelPanel/level").Text = $"{rule.level}";
        SelfFunction.AddClickListener(
            itemView.Get<Button>(), () => SendInstanceCommand<ShowDialogCommand>(Define.UIName.FoodRuleDetail, rule.id));
        return itemView;
    }
}
