using System.Collections;
using Engine;
using Gloabal;
using KVX;
using QVFW;
using Channel = ChannelIF.Channel;

namespace LoginScene;

/// <summary>The announcement and the splash picture of the login scene. Both are left out where the server has none.</summary>
internal static class LoginNews
{
    private const string Cache = "ImageCache/";
    private const int Announcement = 100;

    private static UIManager Forms => UIManager.GetInstance();
    private static HttpManager Server => HttpManager.Instance;

    public static void ShowGongGao(string uid)
    {
        string channel = JsonText.Quote(AppInfo.GetChannel()), version = JsonText.Quote(AppInfo.GetAppVersionName());
        string ask = $$"""{"channel":{{channel}} , "ver":{{version}}, "uid":{{JsonText.Quote(uid)}}}""";
        Server.Request_GetGongGao(ask, text =>
        {
            var reply = JsonText.ReadTree(text);
            if (reply?["STE"]?.AsText() != "1" || JsonText.ReadTree(reply["CONTENT"]?.AsText()) is not { } content)
                return;

            var notice = new HelpData(Announcement, content["titles"]?.AsText() ?? "", content["contents"]?.AsText() ?? "");
            Facade.GetInstance().SendDisposableCommand<ShowHelpCommand>(notice, ShowHelpCommand.UserDefine);
        }, error => Engine.Log.Info("Request_GetGongGao " + error));
    }

    /// <summary>A picture for some seconds. Each is fetched once and kept.</summary>
    public static IEnumerator ShowQDSplash()
    {
        string folder = NetSettings.Current.RobotPictures + "uploads/splashimg/";
        var request = Fetch(folder + SettingsOf(SysConfig.SysChannel));
        while (!request.IsOver)
            yield return null;

        var settings = request.Response is { IsSuccess: true } answer ? JsonText.ReadTree(answer.Text) : null;
        if (settings is not { Kind: JsonKind.Object } || settings["durations"]?.AsText() is null or "" or "0")
            yield break;

        string address = folder + settings["img"]?.AsText();
        string file = Cache + Function.Vantor.CacheNameOf(address);
        if (!World.Current.Platform.Files.Exists(file))
        {
            var download = Fetch(address);
            while (!download.IsOver)
                yield return null;
            if (download.Response is not { IsSuccess: true } picture || !Keep(file, picture.Data))
                yield break;
        }

        // The player may have left the login scene meanwhile.
        if (!Forms.HasUI(ProConst.UIForm.LOGIN_FROMS))
            yield break;

        SplashUIForm.Next = new SplashUIForm.Splash(settings["durations"]!.AsText(), file);
        Forms.ShowUIForms(ProConst.UIForm.Splash_Form);
    }

    private static string SettingsOf(Channel channel) => channel switch
    {
        Channel.CORVANE or Channel.Store14 => "corvanecfg.json",
        Channel.iOS => "ioscfg.json",
        Channel.Store3 => "store3cfg.json",
        _ => "",
    };

    private static NetRequest Fetch(string address) => new NetRequest(HttpMethod.Get, address).Send();

    private static bool Keep(string file, byte[] download)
    {
        using var picture = Texture.Decode(download);
        if (picture == null)
            return false;

        try
        {
            World.Current.Platform.Files.Write(file, picture.ToJpeg(90));
            return true;
        }
        catch (PlayerFilesException failure)
        {
            Engine.Log.Warn($"The splash isn't kept. {failure.Message}");
            return false;
        }
    }
}
