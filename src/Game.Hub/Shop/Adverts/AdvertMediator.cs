using ClientDefine;
using Gloabal;
using Zodizi;
using Types = Gloabal.ProConst.NotifyType;

namespace Dialog3D;

/// <summary>Drives a dialog that gives something for an advert, or for a card that spares the player one.</summary>
public abstract class AdvertMediator<TView> : BaseDialogMediator<TView> where TView : class
{
    private AdPlace place;

    /// <summary>What the player is told who hasn't seen the advert to its end.</summary>
    protected virtual string Failure => "播放广告失败";

    public override Dictionary<string, Action<INotification>> ListNotification() => new() { [ProConst.Notify.COMMAND_AD] = Hear };

    protected void LoadAd(AdPlace adPlace)
    {
        place = adPlace;
        Ask(Types.COMMAND_LoadADRequest);
    }

    /// <summary>Plays an advert. A player who has bought freedom from adverts gets what it brings at once.</summary>
    protected void PlayAd()
    {
        if (ProxyCollection.userProxy.isAdVip)
            OnAdEnded(isSeen: true);
        else
            Ask(Types.COMMAND_HasADRequest);
    }

    protected abstract void OnAdEnded(bool isSeen);

    // The command isn't sent by its name: if two dialogs had registered it, one request would play several adverts.
    private void Ask(string request) => SendDisposableCommand<ADCommand>(place, request);

    private void Hear(INotification told)
    {
        if (told.Body is AdPlace ended && ended == place)
        {
            bool isSeen = told.Type == Types.COMMAND_PlayADSuccessRespond;
            if (!isSeen)
                ShowTipCommand.Show(Failure);

            OnAdEnded(isSeen);
        }
        else if (told.Body is HasAdStruct answer && answer.adPlace == place)
        {
            if (answer.hasAd)
                Ask(Types.COMMAND_PlayADRequest);
            else
                ResqusetTool.PopupUnsteadyMessage(ResqusetTool.UnsteadyWindow.Failure);
        }
    }
}
