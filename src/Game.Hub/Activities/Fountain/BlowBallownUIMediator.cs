using System.Numerics;
using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>The balloon: each breath adds a reward to the basket, and all are lost when it bursts.</summary>
public sealed class BlowBallownUIMediator : FountainMediator<BlowBallownUI, BlowBallownUIMediator>
{
    private const float SmallestSize = 0.5f, Growth = 0.055f;

    /// <summary>
    /// After a burst there is no balloon for a moment. A player who taps on briskly would otherwise fill the next one unawares.
    /// </summary>
    private const float BurstPause = 1.2f, NewBalloonTime = 0.6f;

    private const string Rules = "每吹一口，篮子里就多一份奖励，越吹越多。\n随时可以收下；吹破了，篮子就空啦。\n铃铛不会过期，下次吹气球接着用。";

    private bool isBurst;

    protected override MoneyType Tokens => MoneyType.Bell;

    protected override long SecondsLeft => TreviFountainRule.GetBlowBalloonRemainTime();

    protected override int Price => Balloon.Price;

    private static float Size => SmallestSize + (Growth * Balloon.Basket.Count);

    /// <summary>Once its time is over, the balloon gives what the basket holds, as it is away for the next two days.</summary>
    public override void Dismiss()
    {
        if (SecondsLeft < 0)
            Collect();

        base.Dismiss();
    }

    protected override void Open(object? data)
    {
        base.Open(data);
        view.balloon.LocalScale = Vector3.One * Size;
        view.hint.Text = Rules;
        view.AddClickEvent(view.btn_collect, Collect);
    }

    protected override void ShowBoard()
    {
        GoodsSlots.Show(view.basket, Balloon.Basket);
        view.hint.Object.ActiveSelf = Balloon.Basket.Count == 0;
        view.btn_play.Interactive = !isBurst && Balloon.BurstChance < 100;
        view.btn_collect.Interactive = Balloon.Basket.Count > 0;
        view.risk.ShowProgress(Balloon.BurstChance, 100, $"下一口吹破的可能：{Balloon.BurstChance}%");
    }

    protected override void Play()
    {
        if (isBurst)
            return;

        switch (Balloon.Pump())
        {
            case PumpResult.TooPoor:
                MoneyNotEnoughCommand.ShowWaysToPay(MoneyType.Diamond, Price);
                break;
            case PumpResult.Grown:
                AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Wheel_Round_End);
                view.balloon.ScaleTo(Size, 0.4f).Ease(Ease.OutBack);
                RefreshIfOpen();
                view.basket.Children.LastOrDefault(slot => slot.ActiveSelf)?.PunchScale(Vector3.One * 0.3f, 0.4f);
                break;
            case PumpResult.Burst:
                AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Money_Not_Enough);
                view.hint.Text = "砰！气球破了，奖励都飞走啦。\n换一只再试试吧。";
                view.balloon.Parent!.ShakePosition(new Vector3(16, 12, 0), 0.35f);
                Replace("Effects/Scraps").After(BurstPause).Ease(Ease.OutBack);
                isBurst = true;
                RefreshIfOpen();
                view.After(BurstPause + NewBalloonTime, () =>
                {
                    isBurst = false;
                    RefreshIfOpen();
                });
                break;
        }
    }

    private void Collect()
    {
        if (Balloon.Basket.Count == 0)
            return;

        var prizes = Balloon.Collect();
        view.hint.Text = Rules;
        Replace("Effects/StarBurst").Ease(Ease.InQuart);
        Announce(prizes);
    }

    /// <summary>Plays an effect in which the balloon bursts or flies off, and lets a new one grow in its place.</summary>
    private Tween Replace(string effect)
    {
        view.World.Templates.Make(effect, view.balloon.Parent!).Position = view.balloon.Need("skin").Position;
        view.balloon.LocalScale = Vector3.Zero;
        return view.balloon.ScaleTo(Size, NewBalloonTime);
    }
}
