/*
 * Pairs each page's web address with a title and a built-in text, and leaves the choice to Open.
 * An empty address shows the text in a help message, which works offline as well. Otherwise the
 * address goes to PlayerSupportCommand while the network is on, and a notice about the connection
 * appears while it is off.
 */
using Gloabal;
using KVX;
using LoginScene;
using QVFW;

/// <summary>Opens the game's pages. An edition without a web page for one of them shows the text that comes with the game.</summary>
public static class GamePages
{
    /// <summary>
    /// Asked for at each call, so a page shows the notices that are current then.
    /// </summary>
    private static LoginNotices Texts => LoginNotices.Current;

    public static void ContactService() => Open(AppInfo.GetUrl_ContactService(), "联系客服", Texts.contact);

    public static void QQGroup() => Open(AppInfo.GetUrl_QQGroup(), "玩家社群", Texts.community);

    public static void UserAgreement() => Open(AppInfo.GetUrl_UserAgreement(), "用户协议", Texts.userAgreement);

    public static void PrivacyAgreement() => Open(AppInfo.GetUrl_PrivacyAgreement(), "隐私保护指引", Texts.privacy);

    public static void CertificationServices() => Open(AppInfo.GetUrl_CertificationServices(), "认证服务", Texts.certification);

    public static void SDKList() => Open(AppInfo.GetUrl_SDKList(), "第三方SDK", Texts.libraries);

    public static void PersonalInfoList() => Open(AppInfo.GetUrl_PersonalInfoList(), "信息收集清单", Texts.personalInfo);

    private static void Open(string address, string title, string text)
    {
        // Tested before the network, as the built-in text needs none. Only "{0}" is replaced, by
        // the folder of the player's files; other braces in the text stay as they are, where
        // string.Format could fail on them.
        if (address.Length == 0)
            KVX.Rule.Base.PopupHelpMessage(title, text.Replace("{0}", FileUtil.PersistentFolder));
        else if (SysConfig.NetOn)
            Facade.GetInstance().SendInstanceCommand<PlayerSupportCommand>("OpenURL", address);
        else
            ResqusetTool.PopupUnsteadyMessage(ResqusetTool.UnsteadyWindow.Tip);
    }
}
