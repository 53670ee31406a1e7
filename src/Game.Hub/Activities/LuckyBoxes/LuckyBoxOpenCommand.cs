using Gloabal;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>Pays for the box in the body and opens it. The answer carries the <see cref="LuckyBoxRewardList"/>.</summary>
public abstract class LuckyBoxOpenCommand : BaseCommand
{
    public const string OpenOne = "LuckyBoxDetail_OpenBoxOne";
    public const string OpenTen = "LuckyBoxDetail_OpenBoxTen";
    public const string Opened = "LuckyBoxDetail_Opened";

    public override void Execute(INotification notification)
    {
        var box = Facade.InstanceProxy<LuckyBoxViewDataProxy>().Find((string)notification.Body!);
        LuckyBoxRewardList? result;
        using (new ZRK_Files.WriteGroup())
        {
            LuckyBox.MakeDefaultCount();
            result = PayAndOpen(box);
        }

        if (result == null)
        {
            MoneyNotEnoughCommand.ShowWaysToPay(MoneyType.Diamond, PriceOf(box));
            return;
        }

        SendNotification(Opened, result);
        KVX.Rule.Task.MakeStatistics(TaskType.Count_OpenDestinyBox, Draws);
    }

    /// <summary>How many draws the tasks count.</summary>
    protected abstract int Draws { get; }

    protected abstract int PriceOf(LuckyBoxViewInfo box);

    /// <summary>Returns null when the diamonds are short.</summary>
    protected abstract LuckyBoxRewardList? PayAndOpen(LuckyBoxViewInfo box);

    protected static bool Spend(int price) => ProxyCollection.bagProxy.Spend(MoneyConsumeType.LuckBox, MoneyType.Diamond, price);
}

public sealed class LuckyBoxOpenOneCommand : LuckyBoxOpenCommand
{
    protected override int Draws => 1;

    protected override int PriceOf(LuckyBoxViewInfo box) => box.price;

    protected override LuckyBoxRewardList? PayAndOpen(LuckyBoxViewInfo box)
    {
        if (box.IsFree)
            Facade.InstanceProxy<LuckyBoxViewDataProxy>().UseFreeDraw(box);
        else if (!Spend(box.price))
            return null;

        return LuckyBox.OpenLuckyBoxOne(box.boxType);
    }
}

public sealed class LuckyBoxOpenTenCommand : LuckyBoxOpenCommand
{
    public const int Price = 2000;

    protected override int Draws => 10;

    protected override int PriceOf(LuckyBoxViewInfo box) => Price;

    protected override LuckyBoxRewardList? PayAndOpen(LuckyBoxViewInfo box) => Spend(Price) ? LuckyBox.OpenLuckyBoxTen(box.boxType) : null;
}
