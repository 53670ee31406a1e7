using Dialog3D;
using Engine;
using Gloabal;
using QVFW;
using static Gloabal.ProConst.MessageType;
using static PurchaseScene.ProConst.MessageName;

namespace PurchaseScene;

/// <summary>A ticket in a list.</summary>
public abstract class TicketCard : GridListViewChildItem
{
    public Text TimeText { get; set; } = null!;

    /// <summary>Writes how long a lorry is away. The colour stands for the kind of its goods.</summary>
    public static void SetTime(Text text, int seconds, GoodsSmallType goods)
    {
        text.Text = Rule.GetTimeString(seconds);
        text.Outline = HubLooks.ColourOf(goods);
    }

    protected override void InitForm()
    {
        this.FindWidgets();
        Init(regClickEvent: true, SoundAudio3DEnum.System_ClickSound);
    }

    protected void Show(TicketFace ticket, int index, Image icon, Text label)
    {
        mItemDataIndex = index;
        icon.Picture = ticket.image;
        label.Text = ticket.label;
        Object.Name = $"ticket{index}";
        SetTime(TimeText, ticket.time, ticket.goodsSmallType);
    }
}

public sealed class TicketChildItem : TicketCard
{
    public static IReadOnlyDictionary<GoodsSmallType, SkiaSharp.SKColor> DIC_OutlineColor => HubLooks.CargoColours;

    public Image IconImage { get; set; } = null!;

    public Text LabelText { get; set; } = null!;

    public Text ItemCountText { get; set; } = null!;

    public void SetItemData(TicketInfo ticket, int index)
    {
        Show(ticket, index, IconImage, LabelText);
        ItemCountText.Text = $"{ticket.count}";
    }

    public override void OnItemSelected() => SendMessage(MESSAGE_Select, MESSAGE_TicketItem, mItemDataIndex);
}
