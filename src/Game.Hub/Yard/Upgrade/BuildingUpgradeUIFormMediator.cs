using Dialog3D;
using Engine;
using Gloabal;
using QVFW;
using Zodizi;

namespace Davo3VScene;

/// <summary>Upgrades one of the yard's buildings: stove, pond or flower boxes.</summary>
public sealed class BuildingUpgradeUIFormMediator : BaseDialogMediator<BuildingUpgradeUIForm>
{
    private static readonly (string Title, string Max)[] words =
    [
        ("升级灶台", "灶台已经达到最高等级了"), ("升级鱼塘", "鱼塘已经达到最高等级了"), ("升级花箱", "花箱已经达到最高等级了"),
    ];

    private const float CheerTime = 1f;

    private BuildingUpgradeViewData viewData = new();

    private SceneObject[] Panels => [view.cookPanel, view.fishPanel, view.plantPanel];

    private SceneObject Panel => Panels[viewData.type - 1];

    public override Dictionary<string, Type> ListCommand() => new()
    {
        [Define.Notify.BuildingUpgrade_InitData] = typeof(BuildingUpgradeInitCommand),
        [Define.Notify.BuildingUpgrade_Upgrade] = typeof(BuildingUpgradeCommand),
    };

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.BuildingUpgrade_InitData] = told => InitData((BuildingUpgradeViewData)told.Body!),
        [Define.Notify.BuildingUpgrade_Upgrade] = _ => OnUpgraded(),
        [ProConst.Notify.Notify_UpdateMoney] = _ => ShowGold(ProxyCollection.bagProxy.GetMoney(MoneyType.Gold)),
    };

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        view.AddClickEvent(view.btn_cancel, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.AddClickEvent(view.btn_upgrade, () => SendCommand(Define.Notify.BuildingUpgrade_Upgrade), "");
        view.AddClickEvent(view.btn_explain,
            () => SendInstanceCommand<ShowDialogCommand>(Define.UI.BuildingExplainDialog, viewData.type), SoundAudio3DEnum.Dialog_Open);
        SendCommand(Define.Notify.BuildingUpgrade_InitData, data);
    }

    private void InitData(BuildingUpgradeViewData data)
    {
        viewData = data;
        Array.ForEach(Panels, panel => panel.ActiveSelf = panel == Panel);
        (view.title.Text, view.MaxText.Text) = words[data.type - 1];
        ShowGold(data.ownedMoney);
        view.cost.Text = MoneyCostOutput.ToText(data.money);
        view.btn_upgrade.Object.ActiveSelf = !data.isMax;
        view.MaxText.Object.ActiveSelf = data.isMax;
        view.shopLevel.Object.ActiveSelf = data.showShopLevel;
        view.shopLevel.Text = data.ShopLevelText;
        SetBuildingData();
    }

    private void ShowGold(long amount) => view.ownedMoney.Text = MoneyCostOutput.ToText(amount);

    private void SetBuildingData()
    {
        Panel.FindDeep("level")!.Need<Text>("Text").Text = viewData.isMax ? "最高级" : $"{viewData.level}级";
        (Panel.FindDeep("snack") ?? Panel.FindDeep("fish"))?.Get<Text>()!.Text = viewData.unLock;

        if (Panel == view.cookPanel)
        {
            Compare("exp", $"+{viewData.output}%", $"+{viewData.outputNew}%");
            return;
        }

        Compare("output", $"{viewData.output}", $"{viewData.outputNew}");
        Compare("capacity", $"{viewData.capacity}", $"{viewData.capacityNew}");
    }

    private void Compare(string value, string now, string next)
    {
        var row = Panel.Need(value + "Panel");
        row.Need<Text>(value + "1").Text = now;
        row.Need<Text>(value + "2").Text = next;
        row.Need(value + "2").ActiveSelf = row.Need("arrow").ActiveSelf = !viewData.isMax && now != next;
    }

    private void OnUpgraded()
    {
        // While the new level is celebrated, hasty taps don't buy the next one.
        Settling.For(view.btn_upgrade.Object, CheerTime);
        var effect = Panel.Need("animation");
        effect.ActiveSelf = false;
        effect.ActiveSelf = true;
        SendCommand(Define.Notify.BuildingUpgrade_InitData, viewData.type);
        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Upgrade_Fish);

        if (YardBuilding.Of(viewData.type).NameNewGoods() is { Length: > 0 } goods)
            ShowTipCommand.Show($"解锁了{goods}！");
    }
}
