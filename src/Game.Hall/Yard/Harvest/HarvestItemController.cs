/*
 * Fills one row of the harvest list from a HarvestDto, combining its sums with the cat's saved
 * likability and its limit. Two bars show the likability before and after the harvest, and a panel
 * shows the boxes.
 */
using Engine;
using KVX;
using Review;
using static KVX.ResourceManager;

/// <summary>A cat in the yard's harvest: what it left, and how much closer it has come to the player.</summary>
public sealed class HarvestItemController : Component
{
    public void InitData(HarvestDto cat)
    {
        int limit = GameRule.Cat.GetCatRow(cat.catId)?.likeLimit ?? 0;
        // The saved value already includes the increase, which is why the red bar subtracts it.
        // Without a record the increase itself is the total, and red starts at 0.
        int now = Util.GetListDataById(cat.catId, Instance.PlayerCatData?.appearCats)?.likable ?? cat.increaseCount;
        Object.Write("catPanel/txt_name", GameRule.Cat.GetCatName(cat.catId));
        Object.Draw("catPanel/img_cat", GameStore.LoadCatHeadPicture2(cat.catId));
        Object.Write("affinityPanel/txt_affinity_increase", $"+{cat.increaseCount} 亲密度");
        Object.Write("affinityPanel/txt_affinity_total", $"{now}/{limit}");
        Object.Need<Image>("affinityPanel/img_affinity_red").FillAmount = Share(now - cat.increaseCount);
        Object.Need<Image>("affinityPanel/img_affinity_blue").FillAmount = Share(now);
        ShowBoxes(Object.Need("boxPanel"), cat.boxCount);

        // With a limit of 200, a total of 50 and an increase of 10, red gets 0.2 and blue 0.25.
        // The divisor is at least 1, so a missing limit can't divide by zero.
        float Share(int likable) => Math.Clamp((float)likable / Math.Max(1, limit), 0, 1);
    }

    private static void ShowBoxes(SceneObject panel, int count)
    {
        panel.Write("txt_count", $"+{count}");
        panel.Need("txt_count").ActiveSelf = count != 0;
        panel.Need("txt_no").ActiveSelf = count == 0;
        panel.Need<Image>("img_box").Tint = SkiaSharp.SKColors.White.WithAlpha(count == 0 ? (byte)130 : byte.MaxValue);
    }
}
