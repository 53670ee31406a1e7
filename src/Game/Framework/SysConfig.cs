using ChannelIF;
using Engine;
using Channel = ChannelIF.Channel;

namespace QVFW;

/// <summary>The switches of the whole program. They are read once, when the game starts.</summary>
public static class SysConfig
{
    private static readonly PerWorld<Values> current = new(() => new Values());

    public static Language SysLanguage
    {
        get => current.Value.Language;
        set => current.Value.Language = value;
    }

    public static Channel SysChannel
    {
        get => current.Value.Channel;
        set => current.Value.Channel = value;
    }

    /// <summary>The software of the shop that the game came from: logins, payments, adverts, sharing.</summary>
    public static IChannel Jc_Help
    {
        get
        {
            InitJC();
            return current.Value.Help!;
        }
        set => current.Value.Help = value;
    }

    /// <summary>Whether all lines of the log are shown, and not only warnings and errors.</summary>
    public static bool SysDebug
    {
        get => current.Value.Debug;
        set => current.Value.Debug = value;
    }

    /// <summary>Whether warnings and errors are also kept in a file of the player's folder.</summary>
    public static bool SysLogOutput
    {
        get => current.Value.LogOutput;
        set => current.Value.LogOutput = value;
    }

    /// <summary>Whether saves are stored in their protected form.</summary>
    public static bool EnableEncrypt
    {
        get => current.Value.EnableEncrypt;
        set => current.Value.EnableEncrypt = value;
    }

    /// <summary>Shows the buttons for developers, and spares them some conditions.</summary>
    public static bool CheatOn
    {
        get => current.Value.CheatOn;
        set => current.Value.CheatOn = value;
    }

    /// <summary>Without it the game plays offline.</summary>
    public static bool NetOn
    {
        get => current.Value.NetOn;
        set => current.Value.NetOn = value;
    }

    /// <summary>Whether players are asked for their papers, and minors kept from playing at night.</summary>
    public static bool AntiAddictionOn
    {
        get => current.Value.AntiAddictionOn;
        set => current.Value.AntiAddictionOn = value;
    }

    public static bool GuideOn
    {
        get => current.Value.GuideOn;
        set => current.Value.GuideOn = value;
    }

    public static bool FPSOn
    {
        get => current.Value.FPSOn;
        set => current.Value.FPSOn = value;
    }

    public static void InitGameConfig()
    {
        InitConfigVar();
        InitAppConfig();
        InitJC();
    }

    /// <summary>A switch that the file lacks keeps its value.</summary>
    public static void InitConfigVar()
    {
        var config = new ConfigManagerByJson();
        config.Load(SysDefine.SYS_PATH_CONFIG + SysDefine.SYS_CONFIG);
        var switches = config.AppSetting;
        var device = World.Current.Platform.Device;
        SysLanguage = EnumHelper.StringParseEnum<Language>(device.Language, caseSensitive: false);
        SysChannel = EnumHelper.StringParseEnum<Channel>(device.Channel ?? SysChannel.ToString(), caseSensitive: false);
        SysDebug = IsOn("Debug", SysDebug);
        SysLogOutput = IsOn("LogOutput", SysLogOutput);
        EnableEncrypt = IsOn("EnableEncrypt", EnableEncrypt);
        CheatOn = IsOn("CheatOn", CheatOn);
        NetOn = IsOn("NetOn", NetOn);
        AntiAddictionOn = IsOn("AntiAddictionOn", AntiAddictionOn);
        GuideOn = IsOn("GuideOn", GuideOn);
        FPSOn = IsOn("FPSOn", FPSOn);

        bool IsOn(string key, bool missing) => switches.TryGetValue(key, out string? value) ? value == "true" : missing;
    }

    /// <summary>Applies the switches to what exists already.</summary>
    public static void InitAppConfig()
    {
        // Warnings and errors are always worth a line.
        Engine.Log.Level = SysDebug ? LogLevel.Debug : LogLevel.Warning;
        foreach (var frameRate in World.Current.FindAll<ShowFPS_OnGUI>())
            frameRate.IsOn = FPSOn;
    }

    /// <summary>Puts this machine's stand-in into the place of the shop's software, unless something is there already.</summary>
    public static void InitJC() => current.Value.Help ??= new DesktopChannel();

    private sealed class Values
    {
        public Language Language { get; set; } = Language.zh_CN;

        public Channel Channel { get; set; } = Channel.CORVANE;

        public IChannel? Help { get; set; }

        public bool Debug { get; set; } = true;

        public bool LogOutput { get; set; } = true;

        public bool EnableEncrypt { get; set; }

        public bool CheatOn { get; set; }

        public bool NetOn { get; set; } = true;

        public bool AntiAddictionOn { get; set; }

        public bool GuideOn { get; set; }

        public bool FPSOn { get; set; }
    }
}
