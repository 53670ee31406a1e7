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

    protected void PrintDayBill()
    {
        var sums = Result.winResults;
        Bill.Write("titlePanel/textPanel/day", $"{ResourceManager.Instance.PlayerData!.day_progress}");
        Bill.Write("rewardPanel/Text", $"+{Result.star}");
        Bill.Write("tipPanel/Text", "+" + sums.income);
        Bill.Write("burdeningPanel/Text", "-" + sums.cost);
        Bill.Write("totalPanel/starText", $"{Result.star}");
        Bill.Write("totalPanel/Text", sums.totalIncome);
        Print((200, 0.5f), (480, 1.2f), (735, 2));
    }

    /// <summary>Pushes the bill out of the till in steps. Each step ends a given way below the bill's first position.</summary>
    protected void Print(params (float Way, float After)[] jerks)
    {
        float start = Bill.LocalPosition.Y;
        foreach (var (way, after) in jerks) Bill.MoveYTo(start - way, PrintTime).Ease(Ease.OutExpo).After(after);
    }

    /// <summary>Shows the button that leads on after some seconds, so that the bill can be read. Until then it takes no taps.</summary>
    protected void RevealOk(float after, bool beckons = true)
    {
        Settling.For(Object.Need("btn_ok"), after);
        var face = Object.Need("btn_ok/Image");
        face.GetOrAdd<Group>().Alpha = 0;
        face.FadeTo(1, PrintTime).Ease(Ease.OutCubic).After(after);
        if (beckons) face.ScaleTo(1.3f, 1).Ease(Ease.InOutCubic).Loop(mode: LoopMode.PingPong);
    }
}
