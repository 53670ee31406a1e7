/*
 * Slides a remote control into view whose programme keys pay a reward for an advert or a skip.
 * Choose refuses watched programmes and otherwise picks a popup offer, a direct skip or a direct
 * advert. These lead to Watch or Skip, which stow the remote, pay the programme and pass its
 * reward to ShowReward. The field isChosen locks the programme keys once the remote is stowed, and
 * all keys share one light and one holding routine.
 */
using ClientDefine;
using Engine;
using KVX;

namespace Review;

/// <summary>The yard's television with its remote control. Its programmes are adverts that pay a reward.</summary>
public sealed class AdPromptDialog2 : Zodizi.BaseDialog
{
    private const float SlideOut = 1, SlideBack = 1.3f, LongPress = 0.5f, ToastTime = 2;

    private float stowedY;
    private Routine? holding;
    private bool isChosen;

    private static ADManager Adverts => ADManager.Instance;

    public SceneObject mPanel { get; set; } = null!;

    public Image mLight { get; set; } = null!;

    private static DialogManager Popups => DialogManager.Instance;

    private static Store.User User => ResourceManager.Instance.UserData!;

    private static bool HasDaysLeft => User.userType != UserType.normal && ClientDefineFunction.GetRemainVipDays(User) > 0;

    /// <summary>
    /// A life user may skip whatever the day count says; others need a type that isn't normal and
    /// at least one day left.
    /// </summary>
    private static bool MaySkip => User.userType == UserType.life || HasDaysLeft;

    public void SpeedUpClick()
    {
        if (HasDaysLeft)
        {
            Popups.ShowPassTimeDialog().Play();
            Dismiss();
        }
        else
            Popups.ShowPromptDialog2("去开通VIP，免广告加速后院？").SetCallGoPage(OpenVipPage);
    }

    public void OpenVipPage() => Popups.ShowVipInstructionsDialog();

    protected override void OnDialogAwake()
    {
        // The panel's initial place counts as the stowed one, so it has to be read before
        // OnDialogStart moves the panel to 0.
        stowedY = mPanel.LocalPosition.Y;
        AddClick_Close("Panel/btn_close");
        mPanel.Need<Button>("btn_speedUp").AddClickMethod(SpeedUpClick);
    }

    protected override void OnDialogStart()
    {
        ShowWatched();
        mLight.Object.GetOrAdd<Group>().Alpha = 0;
        foreach (var key in mPanel.Need("Number").Children)
            LinkToLight(key);

        // Keys and programmes are paired by position, so the order of the children has to match
        // TvProgramme.All.
        foreach (var (key, programme) in mPanel.Need("Program").Children.Zip(TvProgramme.All))
        {
            LinkToLight(key);
            key.Get<Button>().AddClickMethod(() => Choose(programme));
        }

        Object.Need("bg").FadeTo(1, SlideOut).From(0).Ease(Ease.OutCubic);
        mPanel.MoveYTo(0, SlideOut).Ease(Ease.InOutCubic);
    }

    protected override void OnHourBegan() => ShowWatched();

    /// <summary>Marks the programmes that were watched today.</summary>
    private void ShowWatched()
    {
        TvProgramme.Renew();
        AdSkips.Refill();

        foreach (var (key, programme) in mPanel.Need("Program").Children.Zip(TvProgramme.All))
            key.Need("watched").ActiveSelf = programme.IsWatched;
    }

    private static void Toast(string text) => Popups.ShowTipToastDialog().InitData(text, ToastTime);

    // The light of the remote control flashes when a key is pressed, and blinks while it is held.
    private void LinkToLight(SceneObject key)
    {
        var pointer = PointerListener.Of(key);
        var light = mLight.Object;
        pointer.Pressed += _ =>
        {
            light.FadeTo(1, 0.1f).Then(() => light.FadeTo(0, 0.1f));
            // A release within the half second stops this routine before the blinking starts.
            holding = After(LongPress, () => light.FadeTo(1, 0.2f).Loop(mode: LoopMode.PingPong));
        };
        pointer.Released += _ =>
        {
            holding?.Stop();
            light.FadeTo(0, 0.2f);
        };
    }

    private void Choose(TvProgramme programme)
    {
        // Set only in Stow, so a player who closes the popup without choosing can still press
        // another key.
        if (isChosen)
            return;

        // Comes first because the checks below read IsWatched and the skips left, both of which it
        // renews.
        ShowWatched();

        if (programme.IsWatched)
        {
            Toast("已观看过一次");
        }
        else if (Adverts.HasVideoAD(AdPlace.TV))
        {
            var offer = Popups.PopupAdMessageDialog(programme.Message);
            // The watch callback has to close the popup itself. The skip callback doesn't, because
            // Offer closes the popup and uses up the skip before running it.
            offer.Offer(() =>
            {
                offer.Dismiss();
                Watch(programme);
            }, () => Skip(programme));
        }
        else if (AdSkips.Left > 0 && MaySkip)
        {
            // No popup has used up the skip on this path, and Skip only pays, so it is spent here.
            AdSkips.Spend();
            Skip(programme);
        }
        else
            Watch(programme);
    }

    private void Watch(TvProgramme programme)
    {
        Stow();
        Adverts.ShowVideoAD(AdPlace.TV);
        // Payment happens only in this callback, so an advert that is broken off leaves the
        // programme unpaid.
        Adverts.SetPlayBlack(() => ShowReward(programme.Pay()));
        Adverts.SetPlayError(() =>
        {
            Popups.ShowAdOverSkipPromptDialog();
            Dismiss();
        });
    }

    private void Skip(TvProgramme programme)
    {
        Stow();
        // Paid at once, while the reward is shown only after the toast's 2 seconds; the text is
        // kept until then.
        string reward = programme.Pay();
        Toast("喵饭卡帮您跳过了广告~");
        VantorFunction.WaitThread(ToastTime, () => ShowReward(reward));
    }

    private void Stow()
    {
        // Nothing resets this, since both the advert's callbacks and the skip end by dismissing
        // the dialog.
        isChosen = true;
        mPanel.MoveYTo(stowedY, SlideBack).Ease(Ease.InOutCubic);
    }

    private void ShowReward(string reward)
    {
        Dismiss();
        Popups.ShowMasterGameGiftDialog().InitData([reward], GiftList.Advert);
    }
}
