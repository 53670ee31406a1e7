/*
 * Turns reward entries into the rows of a grid. GetView takes the entry at a position, fills in a
 * missing name or picture from the goods rules and writes it all into the widgets that the row's
 * ViewHolder keeps. The badge behind the count is sized last, first by the size of the number and
 * then by the measured text.
 */
using System.Numerics;
using Dialog3D;
using Engine;

namespace Gloabal;

/// <summary>Rewards, each with its picture and count.</summary>
public sealed partial class RewardScrollAdapter : KVX.Adapter<RewardViewInfo>
{
    private const float BadgeBorders = 30;

    public RewardScrollAdapter(UIContext form, List<RewardViewInfo> list)
    {
        context = form;
        dataList = list;
    }

    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var reward = dataList![position];
        // The name and picture found here are stored in the entry itself, so showing it again can
        // reuse them. What the entry already brought is kept.
        reward.name = reward.name.Length > 0 ? reward.name : Rule.GetGoodsDetailInfo((int)reward.type, reward.id).name;
        reward.imgSprite ??= Rule.LoadGoodsSpriteById(reward.type, reward.id);

        var item = itemView.GetOrAdd<ViewHolder>();
        item.ItemImg.Picture = reward.imgSprite;
        item.ItemImg.Tint = TintedAdorn.TintOf(reward.type, reward.id);
        item.ItemImg.Object.LocalScale = new Vector3(reward.scale, reward.scale, 1);
        item.ItemName.Text = reward.name;
        item.ItemCount.Text = MoneyCostOutput.ToText(reward.count);
        // Sets the width afresh, so a row that showed a large count before can shrink again; the
        // step below only widens it. A count of 1000 starts at 110, and a text 95 wide stretches
        // that to 125.
        SetRedPoint(item.ItemCountBg, reward.count);

        // Thousands are written with up to three decimals.
        item.ItemCountBg.Rect!.SetWidth(MathF.Max(item.ItemCountBg.Rect.Width, item.ItemCount.PreferredWidth + BadgeBorders));
        return itemView;
    }

    /// <summary>Makes room for the digits of a count.</summary>
    public static void SetRedPoint(SceneObject badge, long count) => badge.Rect!.SetWidth(count switch
    {
        < 100 => 70,
        < 1_000 => 90,
        < 10_000 => 110,
        < 100_000 => 130,
        _ => 150,
    });

    /// <summary>The parts of a row, found once for all the rewards that it shows.</summary>
    public sealed class ViewHolder : Component
    {
        public Image ItemImg => field ??= Object.Need<Image>("img");

        public Text ItemName => field ??= Object.Need<Text>("name");

        public SceneObject ItemCountBg => field ??= Object.Need("redNum");

        public Text ItemCount => field ??= ItemCountBg.Need<Text>("Text");
    }
}
