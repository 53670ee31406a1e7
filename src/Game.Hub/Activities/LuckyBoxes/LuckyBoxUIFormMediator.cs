using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using Time = KVX.Rule.Time;

namespace Davo3VScene;

/// <summary>The two lucky boxes side by side, with the time until each opens for free.</summary>
public sealed class LuckyBoxUIFormMediator : LiveMediator<LuckyBoxUIForm, LuckyBoxUIFormMediator>
{
    private const float SecondPace = 0.8f;

    internal static string PictureOf(LuckyBoxViewInfo box) => "Shop/LuckyBox/" + box.boxType;

    internal static string FreeText(LuckyBoxViewInfo box) => box.IsFree ? "本次免费" : TimeTexts.Clock(box.freeTime - Time.current) + "后免费";

    protected override void Open(object? data)
    {
        LuckyBox.MakeDefaultCount();

        // Side by side, two boxes that wiggle as one look like a machine.
        view.boxes.Children[^1].Need<Timeline>("picture").Speed = SecondPace;
    }

    protected override void Refresh()
    {
        view.diamonds.Show(MoneyType.Diamond);
        view.caption.Text = $"每个盲盒每{LuckyBox.GetRefreshTimeSpan() / Time.TIME_ONE_HOUR}小时免费开一次";
        foreach (var (box, card) in Facade.InstanceProxy<LuckyBoxViewDataProxy>().data.boxList.Zip(view.boxes.Children))
        {
            var missing = LuckyBox.PrizesOf(box.boxType).Where(prize => prize.Goods.type is GoodsBigType.Cat or GoodsBigType.FoodMenu);
            new Offer(box.name, PictureOf(box), [.. missing.Select(prize => prize.Goods)])
            {
                Note = FreeText(box),
                Tag = box.IsFree ? "免费" : "",
                Label = "去开盒",
                IsFree = box.IsFree,
                Take = () => SendInstanceCommand<ShowDialogCommand>(Define.UI.LuckyBoxDetailDialog, box),
            }.ShowIn(card);
        }
    }
}
