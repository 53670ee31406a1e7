/*
 * Two dialogs that stand in for a shop's own, each handing a yes or no to a callback when it is
 * dismissed. PurchaseQuestion asks before goods are handed out. AdvertCard shows a random card
 * from Config/Adverts and counts down in Tick; what is left of the time at dismissal decides
 * whether it was seen.
 */
using Engine;
using KVX;
using Zodizi;

namespace ChannelIF;

/// <summary>Asks the player whether to buy, where no money can flow.</summary>
internal static class PurchaseQuestion
{
    /// <param name="order">A record with the name of the goods and the price.</param>
    public static void Ask(string order, Action<bool> answer)
    {
        var data = JsonText.ReadTree(order);
        string goods = data?["productName"]?.AsText() is { Length: > 0 } name ? $"“{name}”" : "商品";
        var dialog = DialogManager.Instance.PopupMessageDialog(
            $"要领取{goods}吗？\n标价{data?["price"]?.AsInt()}元，但这里没有支付渠道：\n不会扣款，也不会产生任何费用。", DialogManager.PopupMessageType.Cancel_Ok);
        // Stays false unless the right button is pressed, so closing the dialog in another way
        // counts as a no. The answer is given in one place, on dismissal.
        var isBought = false;
        dialog.OnRightButtonClick(() =>
        {
            isBought = true;
            dialog.Dismiss();
        });
        dialog.OnDismiss(() => answer(isBought));
    }
}

/// <summary>An advert of the cafe itself. Who closes it early has not seen it.</summary>
public sealed class AdvertCard : BaseDialog
{
    private const float Duration = 5;

    private float left = Duration;
    /// <summary>
    /// Show sets the real callback only after the dialog has been created; until then this empty
    /// one keeps a dismissal from failing.
    /// </summary>
    private Action<bool> ended = _ => { };
    private Image bar = null!;
    private Text rest = null!;

    private bool IsSeen => left <= 0;

    public static void Show(Action<bool> ended) =>
        DialogManager.Instance._NewDialog_TopMode<AdvertCard>("Prefabs/Channel/AdvertCard", DialogVantor.Layer.L_4).ended = ended;

    protected override void OnDialogAwake()
    {
        // The file must exist and hold at least one card, as nothing here handles a missing or
        // empty list.
        var cards = ObjectJson.Read<Card[]>(World.Content.ReadText("Config/Adverts")!)!;
        var card = cards[World.Random.Next(cards.Length)];
        Object.FindDeep("Title")!.Get<Text>()!.Text = card.title;
        Object.FindDeep("Words")!.Get<Text>()!.Text = card.words;
        Object.FindDeep("Cat")!.Get<Image>()!.Source = card.cat;
        Object.FindDeep("Dish")!.Get<Image>()!.Source = card.dish;
        bar = Object.FindDeep("Fill")!.Get<Image>()!;
        rest = Object.FindDeep("Left")!.Get<Text>()!;
        AddClick_Close(Object.FindDeep("btn_close")!.Get<Button>());
    }

    protected override void OnDismiss() => ended(IsSeen);

    protected override void Tick()
    {
        // Stops at exactly 0, which IsSeen tests for. With 2.5 of 5 seconds left, the bar is half
        // full and the text rounds up to 3.
        left = MathF.Max(0, left - World.Time.Delta);
        bar.FillAmount = 1 - (left / Duration);
        rest.Text = IsSeen ? "谢谢观看，点右上角领取奖励" : $"再看{MathF.Ceiling(left)}秒就有奖励";
    }

    [Serializable]
    private sealed class Card
    {
        public string title = "";
        public string words = "";
        public string dish = "";
        public string cat = "";
    }
}
