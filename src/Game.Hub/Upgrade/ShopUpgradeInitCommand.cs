using Dialog3D;
using Gloabal;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>Collects the shop's level, score and price for the upgrade dialog.</summary>
public sealed class ShopUpgradeInitCommand : LoggedCommand
{
    private ShopLevelSourceDataProxy ShopLevelTable => Facade.InstanceProxy<ShopLevelSourceDataProxy>();
    private static UserProxy User => ProxyCollection.userProxy;
    private ShopUpgradeViewDataProxy ShopUpgrade => Facade.InstanceProxy<ShopUpgradeViewDataProxy>();

    protected override void Run(INotification notification)
    {
        var levels = ShopLevelTable.datas;
        var user = User.data;
        var shown = new ShopUpgradeViewData
        {
            level = ShopUnlock.Level,
            score = Calculate.GetShopScore(),
            shopLevelViewDataList = levels.ConvertAll(row => ViewOf(row.id)),
            coin = MoneyCostOutput.ToText(levels.Find(row => row.id == ShopUnlock.Level)?.coin ?? 0),
            headUrl = user.headUrl,
            nickName = user.nickname,
        };
        ShopUpgrade.UpdateShopUpgradeViewData(shown, Define.Notify.ShopUpgrade_InitData);
    }

    private static ShopLevelViewData ViewOf(int level)
    {
        var (stars, colour) = ShopInfoTool.StarsOf(level);
        return new ShopLevelViewData(level, stars - 1, colour, (int)ShopUnlock.GetShopTypeByLevel(level));
    }
}
