/*
 * Prepares the staff detail and carries out an upgrade from it. WaiterInitCommand joins the
 * member's table row with what the bag holds, and puts the result into WaiterViewDataProxy.
 * WaiterUpgradeCommand takes the member from that same proxy and not from its notification, so the
 * detail must have been filled first.
 */
using Dialog3D;
using Gloabal;
using KVX.Rule;
using QVFW;
using Rule = Gloabal.Rule;

namespace Davo3VScene;

/// <summary>Collects what the staff detail shows.</summary>
public sealed class WaiterInitCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        var input = (WaiterDetailInputData)notification.Body!;
        QVFW.Log.ShowDebugLog("waiterId：" + input.waiterId, DebugLevel.Info, GetType());
        // An unknown id ends here: no notification goes out, and the proxy is not updated.
        if (ProxyCollection.waiterSourceProxy.GetData(input.waiterId) is not { } row) return;
        var owned = ProxyCollection.bagProxy.data!.ownedWaiter.GetData(row.id);
        // A member who is not owned is shown at level 1, with the table's score and no materials,
        // but with the offer to buy if one came along.
        int level = owned?.level ?? 1;
        var waiter = new WaiterViewData
        {
            RefreshReddot = input.RefreshReddot,
            id = row.id,
            name = row.name,
            description = row.description,
            rarityLevel = row.rarityLevel,
            imgSprite = Rule.LoadGoodsIcon(GoodsBigType.Waiter, row.Sprite),
            level = level,
            scoreValue = owned?.score ?? row.score,
            isOwned = owned != null,
            tagList = WaiterTalents.Tags(row, level),
            zodiziList = WaiterTalents.Dishes(row),
            materialsList = owned == null ? [] : WaiterTalents.Materials(row.id, level),
            buyGoodsOutput = owned == null ? MakeBuyOutputData(input.buyInput) : null,
        };
        Facade.InstanceProxy<WaiterViewDataProxy>().UpdateWaiterViewData(waiter, Define.Notify.WaiterDetail_InitData);
    }

    public static BuyGoodsOutput? MakeBuyOutputData(BuyGoodsInput? offer) => offer == null ? null : BuyGoodsOutput.Of(offer);
}

/// <summary>Spends the materials of the shown member's level and raises it by one, never past the shop's.</summary>
public sealed class WaiterUpgradeCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        var bag = ProxyCollection.bagProxy;
        if (Facade.InstanceProxy<WaiterViewDataProxy>().data is not { isOwned: true } waiter) return;
        // The materials are read again, as the bag may have changed since they were shown.
        var materials = WaiterTalents.Materials(waiter.id, waiter.level);
        // One material that falls short refuses the whole upgrade before anything is spent. An
        // empty list passes and leaves the decision to the level check.
        if (materials.Exists(material => material.ownedCount < material.needCount))
        {
            Refuse("哎呀呀，材料不够了");
        }
        else if (waiter.level >= ShopUnlock.Level)
        {
            // In a shop of level 5 a member of level 4 may still rise to 5, while one of level 5
            // is refused.
            Refuse("不能超过咖啡厅等级");
        }
        else
        {
            // The list was made for the old level, so it holds the price of this step; both checks
            // have to come before the first material is consumed.
            materials.ForEach(material => bag.ConsumeCount(GoodsBigType.UpgradeMaterial, material.id, material.needCount));
            bag.UpgradeWaiter(waiter.id);
            // Runs after the upgrade, so that the check meets the raised level.
            Facade.InstanceProxy<OwnedWaiterTagDataProxy>().CheckData();
        }
    }

    private void Refuse(string reason) => PopuInitDataCommand.Show(reason, sound: SoundAudio3DEnum.Material_Not_Enough);
}
