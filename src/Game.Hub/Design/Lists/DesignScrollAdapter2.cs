using Engine;
using Gloabal;
using QVFW;
using SkiaSharp;

namespace Dialog3D;

/// <summary>Shows the whole catalogue of a shop. An item that the player lacks has a label that leads to where it is won.</summary>
public abstract class DesignScrollAdapter2(UIContext form, List<DesignOutput2> list) : DesignRowsAdapter<DesignOutput2>(form, list)
{
    private const string LabelGrounds = @"Dialog\Textures\Design\LabelButtonBg\";

    private static readonly SKColor labelOutlineColor_1 = new(202, 43, 30);
    private static readonly SKColor labelOutlineColor_2 = new(2, 118, 129);

    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var holder = GetViewHolder<DesignViewHolder2>(itemView);
        holder.index = position;
        holder.data = dataList![position];
        holder.contentPanel.ActiveSelf = true;
        SetContentPanel(holder, position);
        return itemView;
    }

    protected virtual void SetContentPanel(DesignViewHolder2 holder, int position)
    {
        var item = dataList![position];
        holder.title.Text = item.name;
        holder.caption.Text = item.name;
        holder.price.Text = item.money.priceText;
        holder.icon.Picture = IconOf(item);
        holder.head.Alpha = item.isOwned ? 1 : NotOwnedAlpha;
        holder.ShowRank(item.quality, item.level, item.isOwned);
        holder.reddot?.ActiveSelf = item.showReddot;
        holder.lastLevel?.ActiveSelf = item.isLastUsed_level;
        holder.lastCompetition?.ActiveSelf = item.isLastUsed_competition;
        holder.maxTag?.Text = item.maxTag;
        holder.ShowOperatePanel(!item.isOwned);
        if (!item.isOwned)
            SetLabel(holder, Cell.Number(item.sellType2));

        AddClickListener(holder.clickArea, () => OnClickDetail(item));
        holder.clickArea.Object.Name = item.isGuideObject ? "GuideObject" : nameof(holder.clickArea);
    }

    protected virtual Picture? IconOf(DesignOutput2 item) => Rule.LoadGoodsSpriteById(item.type, item.id);

    protected override string NameOf(DesignOutput2 item) => item.name;

    private void SetLabel(DesignViewHolder2 holder, int number)
    {
        var way = GainWay.Of(number);
        bool isByLevel = number == 0;
        holder.developButton.Object.ActiveSelf = false;
        holder.labelButton.Object.ActiveSelf = way != GainWay.Unknown;
        holder.labelButton.Get<Image>()!.Picture = Rule.Load(LabelGrounds, isByLevel ? "0" : "1");

        var text = holder.labelButton.Object.Need<Text>("label");
        text.Text = way.Label;
        text.Outline = isByLevel ? labelOutlineColor_2 : labelOutlineColor_1;
        AddClickListener(holder.labelButton, () => way.Follow(DesignUIContext));
    }
}
