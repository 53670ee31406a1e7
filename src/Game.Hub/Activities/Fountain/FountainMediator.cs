using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;

namespace Davo3VScene;

/// <summary>What the wishing fountain and the balloon have in common: a price, an end, and a show that nothing may interrupt.</summary>
public abstract class FountainMediator<TView, TSelf> : LiveMediator<TView, TSelf>
    where TView : FountainDialog<TSelf> where TSelf : class, IMediator, new()
{
    /// <summary>The kind of money that the dialog's shop takes.</summary>
    protected abstract MoneyType Tokens { get; }

    /// <summary>The seconds left of this phase. Below 0 the dialog closes.</summary>
    protected abstract long SecondsLeft { get; }

    protected abstract int Price { get; }

    /// <summary>Whether a prize is being revealed. Meanwhile the dialog isn't updated, and nothing in it can be tapped.</summary>
    protected bool IsShowing
    {
        get;
        set
        {
            field = value;
            view.btn_play.Interactive = !value;
            view.btn_shop.Interactive = !value;
            useDialogEsc = !value;
        }
    }

    private bool IsBalloon => Tokens == MoneyType.Bell;

    private bool CanPlay => !IsShowing && SecondsLeft >= 0;

    public override void Dismiss()
    {
        if (!IsShowing)
            base.Dismiss();
    }

    protected abstract void ShowBoard();

    protected abstract void Play();

    protected override void Open(object? data)
    {
        TreviFountainRule.CheckTreviFountainData();
        view.AddClickEvent(view.btn_play, () =>
        {
            if (CanPlay)
                TurningPrice.Of(view.btn_play).Pay(Price, PlayIfOpen);
        });
        view.AddClickEvent(view.btn_shop, () =>
        {
            if (!IsShowing)
                SendInstanceCommand<ShowDialogCommand>(Define.UI.TreviFountainShopDialog, Tokens);
        });
    }

    /// <summary>The activity may have ended while the player was asked about the price.</summary>
    private void PlayIfOpen()
    {
        if (CanPlay)
            Play();
    }

    protected sealed override void Refresh()
    {
        if (IsShowing)
            return;

        if (SecondsLeft < 0)
            view.After(0, Dismiss);

        view.countdown.Text = TimeTexts.Clock(Math.Max(0, SecondsLeft));
        view.diamonds.Show(MoneyType.Diamond);
        view.tokens.Show(Tokens);
        view.btn_play.Object.Need<Text>("price/Text").Text = Price > 0 ? $"{Price}" : "免费";
        TurningPrice.Of(view.btn_play).Show(MoneyType.Diamond, isFree: Price == 0);
        view.btn_play.Object.Need<Text>("time").Text = TreviFountainRule.IsWarning(IsBalloon) ? "已经够换下整个商店啦" : "";
        ShowBoard();
    }
}
