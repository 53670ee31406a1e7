using ChannelIF;
using ClientDefine;
using Engine;
using QVFW;
using static Gloabal.VelmoraCommand.EventName;
using Types = Gloabal.ProConst.NotifyType;

namespace Gloabal;

public readonly record struct HasAdStruct(AdPlace adPlace, bool hasAd);

/// <summary>Loads, looks for and plays adverts for the place in the body. It answers by the notification "AD".</summary>
public sealed class ADCommand : BaseCommand
{
    private const string Success = "成功";

    private static AdvertiseIF Adverts => RequestManager.Get().Get<AdvertiseIF>()!;

    public override void Execute(INotification notification)
    {
        var place = (AdPlace)notification.Body!;
        switch (notification.Type)
        {
            case Types.COMMAND_LoadADRequest:
                Report(place, VelmoraCommand_ad_request, ("result", Success));
                Report(place, VelmoraCommand_ad_button_show, PositionOf(place));
                Adverts.LoadVideoAdRequest();
                break;
            case Types.COMMAND_HasADRequest:
                LookFor(place);
                break;
            case Types.COMMAND_PlayADRequest:
                Report(place, VelmoraCommand_ad_show,
                    [.. PositionOf(place), ("rit_scene", $"{place:D}"), ("rit_scene_describe", $"{place:D}")]);
                ProxyCollection.adLocalProxy.Count(place, counts => counts.play++);
                var paused = PauseMusic();
                Adverts.ShowVideoADRequest(result => End(place, result, paused));
                break;
        }
    }

    /// <summary>Pauses the music of the scene, unless a mini-game has stopped it already and plays its own.</summary>
    private static GlobalAudioManager? PauseMusic()
    {
        var music = World.Current.FindAny<GlobalAudioManager>();
        if (music is not { IsPlaying: true })
            return null;

        music.PauseMusic();
        return music;
    }

    private static void Report(AdPlace place, string happening, params (string Name, string Value)[] more) =>
        VelmoraCommand.Report(happening, told =>
        {
            told["ad_type"] = "激励视频";
            told["rit_id"] = $"{place:D}";
            foreach (var (name, value) in more)
                told[name] = value;
        });

    private static (string Name, string Value)[] PositionOf(AdPlace place)
    {
        string name = VelmoraCommand.AdPlace_NAME.GetValueOrDefault((int)place, "");
        return [("ad_position", name), ("ad_position_type", name)];
    }

    private void LookFor(AdPlace place)
    {
        Report(place, VelmoraCommand_ad_send, ("ad_code", "2000"), ("result", Success));
        Report(place, VelmoraCommand_ad_button_click, PositionOf(place));
        bool isThere = Adverts.HasVideoADRequest();
        if (!isThere)
            ProxyCollection.adLocalProxy.Count(place, counts => counts.failure++);

        SendNotification(ProConst.Notify.COMMAND_AD, new HasAdStruct(place, isThere), Types.COMMAND_HasADRespond);
    }

    private void End(AdPlace place, AdvertResult result, GlobalAudioManager? paused)
    {
        string outcome = result switch { AdvertResult.Seen => Success, AdvertResult.Skipped => "跳过", _ => "失败" };
        Report(place, VelmoraCommand_ad_show_end, [.. PositionOf(place), ("result", outcome)]);
        ProxyCollection.adLocalProxy.Count(place, result == AdvertResult.Seen ? counts => counts.success++ : counts => counts.skip++);

        if (AudioMgr.GetInstance().MusicOn)
            paused.Alive()?.UnPauseMusic();

        SendNotification(ProConst.Notify.COMMAND_AD, place, result switch
        {
            AdvertResult.Seen => Types.COMMAND_PlayADSuccessRespond,
            AdvertResult.Failed => Types.COMMAND_PlayADErrorRespond,
            _ => Types.COMMAND_PlayADFailedRespond,
        });
    }
}
