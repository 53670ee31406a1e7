using System.Globalization;
using Engine;
using KVX;
using static Definition.Store;

namespace Review;

/// <summary>Shows what a level has earned. The player has received all of it before.</summary>
public abstract class DayResultDialog : Zodizi.BaseDialog
{
    private const float PrintTime = 1.8f;

    protected DayCache Result { get; private set; } = new();

    protected SceneObject Bill => Object.Need("Viewport/billPanel");

    public void SetData(DayCache pDayCache) => Result = pDayCache;

    protected override void OnDialogAwake() => AddClick_Close("btn_ok");

    private string WhyIncome
    {
        get
        {
            var customers = Result.winResults.customerList;
            int tips = customers.Sum(customer => customer.tip);
            int ofQuality = customers.Sum(customer => customer.qualityTip);
            if (ofQuality > 0)
                return $"含小费 {tips}，<color=#c4552a>好材料多赚了 {ofQuality}</color>";

            return tips > 0 ? $"含小费 {tips}。材料高一级，小费多一成" : "材料比客人要的高一级，小费多一成";
        }
    }

    /// <summary>What the steps have cost that were taken when the visitors had hardly any patience left.</summary>
    private string WhyCost
    {
        get
        {
            float cups = Result.winResults.customerList.Sum(customer => Number(customer.cost));
            float first = GameScene.Rule.PlayBasicValue(Result.day - 1);

            // The board's cost begins with the first one, and rises by the same share with each late step. The result has only the sum,
            // rounded to whole coins. So the number of late steps is calculated from it, and from that what the board has shown.
            const float Rise = 1 + GameVisitorController.CostRise;
            float last = Number(Result.winResults.cost) - cups;
            double lateSteps = Math.Round(Math.Log(last / first, Rise));
            int late = (int)(first * Math.Pow(Rise, lateSteps)) - (int)first;
            return late > 0 ? $"步数快用完时还在走，多花了 {late}" : "没走到涨价的那几步，一点没多花";
        }
    }

    protected void PrintDayBill()
    {
        var sums = Result.winResults;
        Bill.Write("titlePanel/textPanel/day", $"{ResourceManager.Instance.PlayerData!.day_progress}");
        Bill.Write("rewardPanel/Text", $"+{Result.star}");
        Bill.Write("tipPanel/Text", "+" + sums.income);
        Bill.Write("burdeningPanel/Text", "-" + sums.cost);
        Bill.Write("tipPanel/why", WhyIncome);
        Bill.Write("burdeningPanel/why", WhyCost);
        Bill.Write("totalPanel/starText", $"{Result.star}");
        Bill.Write("totalPanel/Text", sums.totalIncome);
        Print((200, 0.5f), (480, 1.2f), (735, 2));
    }

    private static float Number(string? text) => float.TryParse(text, CultureInfo.InvariantCulture, out float number) ? number : 0;

    /// <summary>Pushes the bill out of the till in steps. Each step ends a given way below the bill's first position.</summary>
    protected void Print(params (float Way, float After)[] jerks)
    {
        float start = Bill.LocalPosition.Y;
        foreach (var (way, after) in jerks)
            Bill.MoveYTo(start - way, PrintTime).Ease(Ease.OutExpo).After(after);
    }

    /// <summary>Shows the button that leads on after some seconds, so that the bill can be read. Until then it takes no taps.</summary>
    protected void RevealOk(float after, bool beckons = true)
    {
        Settling.For(Object.Need("btn_ok"), after);
        var face = Object.Need("btn_ok/Image");
        face.GetOrAdd<Group>().Alpha = 0;
        face.FadeTo(1, PrintTime).Ease(Ease.OutCubic).After(after);
        if (beckons)
            face.ScaleTo(1.3f, 1).Ease(Ease.InOutCubic).Loop(mode: LoopMode.PingPong);
    }
}
