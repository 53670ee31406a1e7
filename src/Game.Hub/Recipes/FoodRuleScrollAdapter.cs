using Engine;
using Gloabal;
using KVX;

namespace Dialog3D;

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
