using Engine;
using Gloabal;
using KVX;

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

/// <summary>Lists the sets of dishes in rows of the template "FoodRuleRow".</summary>
public sealed class FoodRuleScrollAdapter : Adapter<FoodRuleOutput>
{
    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var rule = dataList![position];
        if (rule.iconPath.Length > 0)
            itemView.Need<Image>("head").Picture = Rule.Load("", rule.iconPath);

        itemView.Need<Text>("name").Text = rule.name;
        itemView.Need("levelPanel").ActiveSelf = rule.level > 0;
        itemView.Need<Text>("levelPanel/level").Text = $"{rule.level}";
        SelfFunction.AddClickListener(
            itemView.Get<Button>(), () => SendInstanceCommand<ShowDialogCommand>(Define.UIName.FoodRuleDetail, rule.id));
        return itemView;
    }
}
