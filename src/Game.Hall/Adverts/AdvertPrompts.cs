using System.Collections;
using Davo3VScene;
using Engine;
using KVX;
using Zodizi;

public sealed partial class DialogManager
{
    public Review.DayGiftAdTipDialog ShowDayGiftAdTipDialog() =>
        _NewDialog<Review.DayGiftAdTipDialog>("Prefabs/ZodiziHouse/DayGiftAdTipUI");

    public Review.WatchPromptDialog ShowWatchPromptDialog() => _NewDialog<Review.WatchPromptDialog>("Prefabs/PetShop/WatchPromptUI");

    public Review.VipDialog ShowVipDialog() => _NewDialog<Review.VipDialog>("Prefabs/PetShop/VipUI");

    public Review.PassTimeDialog ShowPassTimeDialog() => _NewPage<Review.PassTimeDialog>("Prefabs/Yard/AD/PassTimeUI");

    public Review.LocalAdDialog ShowLocalADDialog() => _NewPage<Review.LocalAdDialog>("Prefabs/Yard/AD/LocalAdUI");
}

namespace Review
{
    /// <summary>Offers another daily gift for an advert. Whoever opens the popup plays the advert and closes the popup.</summary>
    public sealed class DayGiftAdTipDialog : BaseDialog
    {
        private BasePopupDialog.CallConfirmButtonClick? confirmed;

        public void OnConfirmClick(BasePopupDialog.CallConfirmButtonClick callback) => confirmed = callback;

        protected override void OnDialogAwake()
        {
            AddClick_Close("btn_close");
            AddClick_Confirm("btn_watch", !GameRule.AD.isVip);
            AddClick_Confirm("btn_speedUp", GameRule.AD.isVip);
        }

        private void AddClick_Confirm(string name, bool isShown)
        {
            Object.Need(name).ActiveSelf = isShown;
            Object.Need<Button>(name).AddClickMethod(() => confirmed?.Invoke(), system: false);
        }
    }

    /// <summary>Offers new goods in the pet shop for an advert, and shows how often that can still be done today.</summary>
    public abstract class NewGoodsDialog : BaseDialog
    {
        private Refresh? refresh;

        public delegate void Refresh();

        private protected static ClientDefine.Store.PlayerPetShop Shop => ResourceManager.Instance.PlayerPetShopData!;

        public void SetRefresh(Refresh callback) => refresh = callback;

        protected override void OnDialogAwake()
        {
            AddClick_Close("btn_close");
            Object.Need<Button>("btn_watch").AddClickMethod(() =>
            {
                Watch();
                refresh?.Invoke();
                Dismiss();
            }, system: false);
        }

        protected override void OnDialogStart() => ShowCount();

        protected override void OnHourBegan()
        {
            GameRule.Cat.InitPetShopData(refresh: false);
            ShowCount();
        }

        protected virtual void Watch()
        {
        }

        private void ShowCount() => Object.Write("btn_watch/txt_count", $"{Shop.adCount}");
    }

    /// <summary>The offer for players without a card. Whoever opens it plays the advert and counts it.</summary>
    public sealed class WatchPromptDialog : NewGoodsDialog;

    /// <summary>The offer for holders of a card, who get the goods without an advert. It counts them itself.</summary>
    public sealed class VipDialog : NewGoodsDialog
    {
        protected override void Watch()
        {
            Shop.adCount--;
            ResourceManager.Instance.SavePlayerPetShopData();
        }
    }

    /// <summary>Covers the yard while the clock of the yard is moved forward.</summary>
    public sealed class PassTimeDialog : BaseDialog
    {
        private const float Stay = 2, Fade = 2;

        private CallDismissFather? gone;

        public delegate void CallDismissFather();

        public void SetCallDismissFather(CallDismissFather callback) => gone = callback;

        public void Play() => Run(PassTime());

        protected override void OnDialogDestroy() => gone?.Invoke();

        private IEnumerator PassTime()
        {
            var title = Object.Need("txt_title");
            title.ActiveSelf = true;
            MessageCenter.SendMessage<YardMediator>(YardMediator.MsgKey.Update_TV);
            MessageCenter.SendMessage<YardMediator>(YardMediator.MsgKey.TimeElapse);
            yield return Wait.Seconds(Stay);
            title.FadeTo(0, Fade);
            yield return Wait.Seconds(Fade);
            Dismiss();
        }
    }

    /// <summary>Shows the cafe's own posters for half a minute, in place of an advert. One of its two callbacks runs at the end.</summary>
    public sealed class LocalAdDialog : BaseDialog
    {
        private const int TIME_MAX = 30, SecondsPerPoster = 6;

        private readonly TimerTool timer = new();
        private CallLocalAdComplete? completed;
        private CallLocalAdSkip? skipped;

        public delegate void CallLocalAdComplete();

        public delegate void CallLocalAdSkip();

        public void SetOnLocalAdComplete(CallLocalAdComplete callback) => completed = callback;

        public void SetOnLocalAdSkip(CallLocalAdSkip callback) => skipped = callback;

        protected override void OnDialogAwake()
        {
            DisableEsc();
            Object.Need<Button>("Frame_Top/btn_Close")
                .AddClickMethod(() => End(() => skipped?.Invoke()), system: false, SoundAudioEnum.Dialog_CloseSound);
        }

        protected override void OnDialogStart()
        {
            timer.OnTick(ShowTime);
            timer.StartTimer(TIME_MAX, thisUpdate: true);
        }

        protected override void OnDialogDestroy() => timer.StopTimer();

        private void ShowTime(int left)
        {
            if (left < 1)
            {
                End(() => completed?.Invoke());
                return;
            }
            Object.Need<Image>("Frame_Top/progress/Fill").FillAmount = (float)left / TIME_MAX;
            Object.Write("Frame_Top/time", $"{left}s");
            if (left < TIME_MAX && left % SecondsPerPoster == 0) Object.Need<ChannelIF.AdvertPoster>("Card/Poster").ShowNext();
        }

        private void End(Action callback)
        {
            timer.StopTimer();
            callback();
            Dismiss();
        }
    }
}
