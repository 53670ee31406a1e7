using Engine;
using Gloabal;
using KVX.Rule;

namespace Dialog3D;

/// <summary>One entry of a list of offers. The templates "OfferRow", "OfferTile" and "OfferCard" show it.</summary>
public sealed record Offer(string Title, string Picture, List<BigRewardOutput> Goods)
{
    public string Note { get; init; } = "";

    /// <summary>A few words on the corner, such as a discount.</summary>
    public string Tag { get; init; } = "";

    public string Label { get; init; } = "";

    /// <summary>The picture beside the label.</summary>
    public string? Icon { get; init; }

    /// <summary>What the button does; null disables it.</summary>
    public Action? Take { get; init; }

    public bool IsFree { get; init; }

    /// <summary>The same offer with a button that leads to the payment.</summary>
    public Offer SoldAs(RMBShopOutput item, Action? paid = null) =>
        this with { Label = PriceTexts.Of(item.price), Take = () => Pay.ShowPaymentDialog(item, paid) };

    public Offer ForAdvert(ClientDefine.AdPlace place, Action reward) =>
        this with { Label = "免费", Icon = "Icon/video", IsFree = true, Take = () => AdTipInput.Offer(place, reward) };

    public Offer ToCollect(Action collect) => this with { Label = "领取", IsFree = true, Take = collect };

    public void ShowIn(SceneObject card)
    {
        ShowPlain(card.Need<Text>("name"), Title);
        card.Find("note")?.Get<Text>()!.Text = Note;
        card.Need("tag").ActiveSelf = Tag.Length > 0;
        ShowPlain(card.Need<Text>("tag/Text"), Tag);

        if (card.Find("picture")?.Get<Image>() is { } picture)
        {
            if (Picture.Length > 0)
                picture.Source = Picture;
            else
                picture.Picture = Rule.LoadGoodsSpriteById(Goods[0].type, Goods[0].id);

            SelfFunction.AddClickListener(picture.Get<Button>(), () => GoodsSlots.Explain(Goods[0]));
        }

        if (card.Find("goods") is { } slots)
            GoodsSlots.Show(slots, Goods);

        ShowButton(card.Need<Button>("take"));
    }

    /// <summary>Shows words that may come from the server, so that tags in them are shown as plain text.</summary>
    private static void ShowPlain(Text text, string words)
    {
        text.Rich = false;
        text.Text = words;
    }

    private void ShowButton(Button button)
    {
        button.Interactive = Take != null;
        button.Get<Image>()!.Source = Take == null ? "Ui/Off"
            : IsFree ? "Ui/Green"
            : "Ui/Primary";
        var label = button.Object.Need<Text>("Text");
        label.Text = Label;
        label.Outline = Take == null ? 0xff8b7d70
            : IsFree ? 0xff4f8a3a
            : 0xffa9601f;

        var icon = button.Object.Need<Image>("Image");
        icon.Object.ActiveSelf = Icon != null;
        if (Icon != null)
            icon.Source = Icon;

        SelfFunction.AddClickListener(button, () => Take?.Invoke());
    }
}
