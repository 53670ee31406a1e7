using Engine;
using Gloabal;
using KVX;

namespace Dialog3D;

/// <summary>The goods in the bag, with their counts.</summary>
public sealed class BagScrollAdapter : Adapter<BagOutput>
{
    private const float BadgeMargin = 26;

    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var cell = dataList![position];
        var holder = itemView.GetOrAdd<ViewHolder>();
        var goods = holder.TouchArea;
        goods.Object.ActiveSelf = cell.id.Length > 0;
        if (cell.id.Length == 0)
            return itemView;

        holder.Icon.Picture = cell.spriteName.Length > 0 ? Rule.LoadGoodsIcon(cell.type, cell.spriteName) : null;
        holder.NameText.Text = cell.name;
        ShowCount(holder.Badge, MoneyCostOutput.ToCountText(cell.num));
        SelfFunction.AddClickListener(goods, () =>
        {
            Engine.Log.Info("Click:" + position);
            SendInstanceCommand<ShowDialogCommand>(
                Define.UIName.BuyGoods, new BuyGoodsInput { goodsType = cell.type, id = cell.id, from = BuyGoodsFrom.Bag });
        });
        return itemView;
    }

    /// <summary>
    /// Writes a count on its badge. The width depends on the number of digits only, so that badges side by side look alike.
    /// </summary>
    private static void ShowCount(SceneObject badge, string count)
    {
        var text = badge.Need<Text>("Text");
        text.Text = "1".PadRight(Math.Max(2, count.Length), '0');
        badge.Rect!.SetWidth(text.PreferredWidth + BadgeMargin);
        text.Text = count;
    }

    /// <summary>A cell's widgets, each looked up once.</summary>
    public sealed class ViewHolder : Component
    {
        public Button TouchArea => field ??= Object.Need<Button>("touchArea");

        public Image Icon => field ??= Object.Need<Image>("touchArea/img");

        public Text NameText => field ??= Object.Need<Text>("touchArea/name");

        public SceneObject Badge => field ??= Object.Need("touchArea/num");
    }
}
