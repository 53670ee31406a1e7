/*
 * Fills the rows of three lists about a staff member: bonuses, dishes and the materials for the
 * next level. Each GetView writes one entry into the view it is given, sets the tap and returns
 * that view. Bonuses and dishes share LevelLock for rows whose level has not been reached; a tap
 * leads to a tip, a dish's dialog or a material's dialog.
 */
using Dialog3D;
using Engine;
using KVX;
using SkiaSharp;

namespace Davo3VScene;

/// <summary>Covers a row that is still locked, and names the level that unlocks it.</summary>
file static class LevelLock
{
    /// <summary>
    /// The text lies under unlockBg and is hidden with it once the row is open. Whatever its name
    /// says, lockDay is shown as a level: 5 gives 5级解锁.
    /// </summary>
    public static void Show(SceneObject row, bool isUnlock, int lockDay)
    {
        row.Need("unlockBg").ActiveSelf = !isUnlock;
        row.Need<Text>("unlockBg/Text").Text = lockDay + "级解锁";
    }
}

/// <summary>A member's bonuses; a tap asks for the explanation.</summary>
public sealed class WaiterTagsScrollAdapter : Adapter<WaiterTagViewData>
{
    /// <summary>Whether each row also shows the bonus at the next level.</summary>
    public bool showsNext { get; set; }

    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var tag = dataList![position];
        itemView.Need<Image>("img").Picture = tag.img;
        itemView.Need<Text>("tagLbl").Text = tag.name;
        LevelLock.Show(itemView, tag.isUnlock, tag.lockDay);
        itemView.Need<Text>("values/tagValue").Text = tag.addValue;

        var next = itemView.Need<Text>("values/tagAddValue");
        next.Text = tag.nextAddValue;
        // Arrow and next value appear together, and only if the bonus really changes: 10 to 12
        // shows them, 10 to 10 or an empty next value does not.
        next.Object.ActiveSelf = itemView.Need("values/tagArrow").ActiveSelf =
            showsNext && tag.nextAddValue.Length > 0 && tag.nextAddValue != tag.addValue;
        // The row's position goes along as a string beside the description.
        SelfFunction.AddClickListener(
            itemView.Get<Button>(), () => SendNotification(Define.Notify.WaiterDetail_ShowTip, tag.description, $"{position}"));
        return itemView;
    }
}

/// <summary>
/// A member's dishes. The tap is set for locked rows too, and passes just the dish's id to the
/// dialog.
/// </summary>
public sealed class WaiterFoodScrollAdapter : Adapter<WaiterFoodViewData>
{
    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var dish = dataList![position];
        itemView.Need<Image>("img").Picture = dish.img;
        itemView.Need<Image>("level").ShowQuality(dish.rarityLevel);
        LevelLock.Show(itemView, dish.isUnlock, dish.lockDay);
        SelfFunction.AddClickListener(itemView.Get<Button>(), () =>
            SendInstanceCommand<ShowDialogCommand>(Define.UI.FoodDetailDialog, new FoodDetailInputData { foodId = dish.id }));
        return itemView;
    }
}

/// <summary>What the next level of a member costs; a tap shows where a material is found.</summary>
public sealed class UpgradeMaterialsScrollAdapter : Adapter<MaterialsViewData>
{
    private static readonly SKColor enough = new(6, 180, 71);
    private static readonly SKColor tooFew = new(250, 77, 24);

    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var material = dataList![position];
        itemView.Need<Image>("img").Picture = material.imgSprite;
        itemView.Need<Text>("name").Text = material.name;

        var owned = itemView.Need<Text>("countPanel/ownedCount");
        owned.Text = $"{material.ownedCount}";
        // Exactly enough is enough: 5 of 5 is green, 4 of 5 orange-red. WaiterUpgradeCommand
        // compares the same way.
        owned.Tint = material.ownedCount >= material.needCount ? enough : tooFew;
        itemView.Need<Text>("countPanel/needCount").Text = "/" + material.needCount;
        // The id travels as a plain string, which UpgradeMaterialFormMediator casts back when it
        // opens.
        SelfFunction.AddClickListener(
            itemView.Need<Button>("touchArea"), () => SendInstanceCommand<ShowDialogCommand>(Define.UI.UpgradeMaterialDialog, material.id));
        return itemView;
    }
}
