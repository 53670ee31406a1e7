using Engine;
using Gloabal;
using QVFW;
using Zodizi;

namespace Dialog3D;

/// <summary>All sets of dishes that go together, with what the player has of each.</summary>
public sealed class FoodRulesUI : BaseDialog<FoodRulesUIMediator>
{
    public ListView sets { get; set; } = null!;

    public Text done { get; set; } = null!;

    public Button closeButton { get; set; } = null!;
}

public sealed class FoodRulesUIMediator : BaseDialogMediator<FoodRulesUI>
{
    private readonly FoodRuleScrollAdapter rules = new();

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.MenuDevelop_SetScrollView] = told => Show((List<FoodRuleOutput>)told.Body!),
        [ProConst.Notify.Notify_UpdateFoodRule] = _ => FoodRules.SendList(),
    };

    public override void OnRegister()
    {
        base.OnRegister();
        view.AddClickEvent(view.closeButton, Dismiss, SoundAudio3DEnum.Dialog_Close);
        rules.dataList = [];
        view.AddListAdapter(view.sets.Object, rules);
        FoodRules.SendList();
    }

    private void Show(List<FoodRuleOutput> list)
    {
        view.done.Text = $"已集齐 {list.Count(rule => rule.isReady || rule.level > 0)}/{list.Count}";
        rules.dataList = list;
        rules.NotifyDataChanged();
        view.sets.PointAt(list.FindIndex(rule => rule.isReady));
    }
}
