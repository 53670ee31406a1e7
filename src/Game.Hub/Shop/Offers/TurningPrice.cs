using Engine;
using Gloabal;
using SkiaSharp;

namespace Davo3VScene;

/// <summary>
/// A button that takes diamonds once its tickets or free turns have run out. It turns violet then, and asks before it takes the first
/// ones: the finger may still be tapping to the rhythm in which it has spent the tickets, or the player expects the day's free turn.
/// </summary>
public sealed class TurningPrice : Component
{
    private const string Violet = "Ui/Violet";

    /// <summary>From so many diamonds or tokens on, a button asks also if it never had another price.</summary>
    internal const long Dear = 50;

    private static readonly SKColor violetEdge = new(0xff6b4a9e);

    private readonly List<Text> words = [];
    private string usualPicture = "";
    private SKColor usualEdge;
    private bool hasShownOther, hasAgreed, isViolet;

    [NotASetting]
    public bool IsDiamonds { get; private set; }

    public static TurningPrice Of(Button button) => button.Object.GetOrAdd<TurningPrice>();

    public void Show(MoneyType money, bool isFree = false)
    {
        bool isDiamonds = money == MoneyType.Diamond && !isFree;
        hasShownOther |= !isDiamonds;
        if (isDiamonds == IsDiamonds)
            return;

        IsDiamonds = isDiamonds;
        hasAgreed = false;
        PaintIfDue();
    }

    /// <summary>Lets the player pay. The first diamonds are asked for, unless there are too few of them anyway.</summary>
    public void Pay(long price, Action pay)
    {
        bool mustAsk = IsDiamonds && !hasAgreed && (hasShownOther || price >= Dear);
        if (!mustAsk || ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond) < price)
        {
            pay();
            return;
        }

        Ask(MoneyType.Diamond, $"这次要花{price}喵星石，\n继续吗？", () =>
        {
            hasAgreed = true;
            if (this.Alive() != null)
                pay();
        });
    }

    /// <summary>Asks whether so much is to be spent. The button shows the kind of money.</summary>
    public static void Ask(MoneyType money, string question, Action pay, string yes = "花喵星石") =>
        PopuInitDataCommand.Show(new PopuMessageViewData
        {
            showMode = PopupMsgMode.LeftRightButton,
            msg = question,
            leftTxt = "再想想",
            rightTxt = yes,
            Spends = money,
            enableLeftClose = true,
            enableRightClose = true,
            rightNotify = pay,
        });

    protected override void Tick() => PaintIfDue();

    /// <summary>A button that is switched off is grey, and takes its new colour when it answers again.</summary>
    private void PaintIfDue()
    {
        if (isViolet == IsDiamonds || !Get<Button>()!.Interactive)
            return;

        isViolet = IsDiamonds;
        var ground = Get<Image>()!;
        if (isViolet)
            Remember(ground);

        ground.Source = isViolet ? Violet : usualPicture;
        words.ForEach(text => text.Outline = isViolet ? violetEdge : usualEdge);
    }

    /// <summary>Keeps the usual colours. Words with the outline of the label follow the button's edge; numbers have their own.</summary>
    private void Remember(Image ground)
    {
        usualPicture = ground.Source;
        words.Clear();
        Object.GetAllBelow(words).RemoveAll(text => text.OutlineWidth == 0);
        if (words.Count == 0)
            return;

        usualEdge = words[0].Outline;
        words.RemoveAll(text => text.Outline != usualEdge);
    }
}
