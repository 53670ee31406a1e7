using ChannelIF;
using ClientDefine;
using QVFW;
using static Gloabal.VelmoraCommand.EventName;
using Types = Gloabal.ProConst.NotifyType;

namespace Gloabal;

public readonly record struct HasAdStruct(AdPlace adPlace, bool hasAd);

/// <summary>Loads, looks for and plays adverts for the place in the body. It answers by the notification "AD".</summary>
public sealed class ADCommand : BaseCommand
{
    private static AdvertiseIF Adverts => RequestManager.Get().Get<AdvertiseIF>()!;

    public override void Execute(INotification notification)
    {
        var place = (AdPlace)notification.Body!;
        switch (notification.Type)
        {
            case Types.COMMAND_LoadADRequest:
                Report(place, VelmoraCommand_ad_request, VelmoraCommand_ad_button_show);
                Adverts.LoadVideoAdRequest();
                break;
            case Types.COMMAND_HasADRequest:
                LookFor(place);
                break;
            case Types.COMMAND_PlayADRequest:
                Report(place, VelmoraCommand_ad_send, VelmoraCommand_ad_show);
                ProxyCollection.adLocalProxy.Count(place, counts => counts.play++);
                Music?.PauseMusic();
                Adverts.ShowVideoADRequest(result => End(place, result));
                break;
        }
    }

    private static GlobalAudioManager? Music => Engine.World.Current.FindAny<GlobalAudioManager>();

    private static void Report(AdPlace place, params ReadOnlySpan<string> events)
    {
        foreach (string happening in events)
        {
            VelmoraCommand.Report(happening, told => told["ad_position"] = VelmoraCommand.AdPlace_NAME.GetValueOrDefault((int)place, ""));
        }
    }

    private void LookFor(AdPlace place)
    {
        Report(place, VelmoraCommand_ad_button_click);
        bool isThere = Adverts.HasVideoADRequest();
        if (!isThere)
        {
            ProxyCollection.adLocalProxy.Count(place, counts => counts.failure++);
        }
        SendNotification(ProConst.Notify.COMMAND_AD, new HasAdStruct(place, isThere), Types.COMMAND_HasADRespond);
    }

    private void End(AdPlace place, AdvertResult result)
    {
        Report(place, VelmoraCommand_ad_show_end);
        ProxyCollection.adLocalProxy.Count(place, result == AdvertResult.Seen ? counts => counts.success++ : counts => counts.skip++);
        if (AudioMgr.GetInstance().MusicOn)
        {
            Music?.UnPauseMusic();
        }
        SendNotification(ProConst.Notify.COMMAND_AD, place, result switch
        {
            AdvertResult.Seen => Types.COMMAND_PlayADSuccessRespond,
            AdvertResult.Failed => Types.COMMAND_PlayADErrorRespond,
            _ => Types.COMMAND_PlayADFailedRespond,
        });
    }
}
