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
    /// <summary>Offers another gift of the day for an advert. Its opener plays the advert and closes it.</summary>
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

        protected override void OnDialogStart() => Object.Write("btn_watch/txt_count", $"{Shop.adCount}");

        protected virtual void Watch()
        {
        }
    }

    /// <summary>Its opener plays the advert and counts it.</summary>
    public sealed class WatchPromptDialog : NewGoodsDialog;

    /// <summary>The same for the holders of a card, who see no advert. It counts by itself.</summary>
    public sealed class VipDialog : NewGoodsDialog
    {
        protected override void Watch()
        {
            Shop.adCount--;
            ResourceManager.Instance.SavePlayerPetShopData();
        }
    }

    /// <summary>Covers the yard while its time is put forward.</summary>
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

    /// <summary>Half a minute of the cafe's own posters. It ends in one of its two callbacks.</summary>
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
