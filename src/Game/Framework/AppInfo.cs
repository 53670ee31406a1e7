using Engine;
using QVFW;

/// <summary>The build, the machine, and the web pages that belong to the game.</summary>
public static partial class AppInfo
{
    private const string PagesPath = "Config/Pages";
    private static readonly PerWorld<Dictionary<string, string>> pages = new(() =>
        World.Current.Content.ReadJson<Dictionary<string, string>>(PagesPath));

    public static string FeedbackUrl => Page("Feedback");

    private static Device Device => World.Current.Platform.Device;

    public static string GetAppVersionName() => Noted("versionName", Device.Version);

    public static string GetPhoneID() => Device.Id;

    public static string GetPhoneModel() => Device.ModelName;

    /// <summary>Settings of the build: "Language" and "APP_CHANNEL".</summary>
    public static string GetMetaDataString(string key, string defaultValue = "") => key switch
    {
        "Language" => Device.Language,
        "APP_CHANNEL" => Device.Channel ?? defaultValue,
        _ => defaultValue,
    };

    /// <summary>The channel's name in requests.</summary>
    public static string GetChannel() => GetMetaDataString("APP_CHANNEL", SysConfig.SysChannel.ToString());

    public static string GetUrl_ContactService() => Page("ContactService");

    public static string GetUrl_QQGroup() => Page("QQGroup");

    public static string GetUrl_UserAgreement() => Page("UserAgreement");

    public static string GetUrl_PrivacyAgreement() => Page("PrivacyAgreement");

    public static string GetUrl_CertificationServices() => Page("CertificationServices");

    public static string GetUrl_SDKList() => Page("SDKList");

    public static string GetUrl_PersonalInfoList() => Page("PersonalInfoList");

    private static string Noted(string name, string value)
    {
        Engine.Log.Debug($"{name} = {value}");
        return value;
    }

    /// <summary>Empty for a page that this edition doesn't have. "{0}" stands for the channel.</summary>
    private static string Page(string name)
    {
        string common = pages.Value.GetValueOrDefault(name, "");
        return pages.Value.GetValueOrDefault($"{name}.{(int)SysConfig.SysChannel}", common).Replace("{0}", GetChannel());
    }
}
