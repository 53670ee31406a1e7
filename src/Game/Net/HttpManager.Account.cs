/*
 * Sends the requests for accounts, saves, support and time to the game's server, each to a fixed
 * path. Most go through Post, which hands the caller's callbacks to SendForPlayer; two go through
 * Start and give back a NetRequest instead. Records are turned into text by TextOf, while methods
 * that take a string send it just as it is, so their callers must have put it into the server's
 * form. Request_OpenPage and Request_UploadTaskCompletion use _ServerRequest and take no
 * callbacks.
 */
using Engine;
using KVX;
using Failure = KVX.HttpUtil.CallNetError;
using Success = KVX.HttpUtil.CallNetScucess;

/// <summary>Account, login, saves, support and time. Their callers read the answers themselves.</summary>
public sealed partial class HttpManager
{
    public void Request_ReportCheckpoints(HttpEntity.CheckpointBean pData, Success? success, Failure? error) =>
        Post(HttpEntity.WebServices.ReportCheckpoint, TextOf(pData), success, error);

    /// <summary>
    /// The answer's signature isn't compared here. A caller that wants to do so must keep the user
    /// id and the nonce it sent, since Regular.SignLogin needs both.
    /// </summary>
    public void Request_Userlogin(HttpEntity.GameLoginBean pData, Success? success, Failure? error) =>
        Post("zodizi/Guser/uLoginT.html", TextOf(pData), success, error);

    /// <summary>
    /// Takes no callbacks: the caller has to follow the returned NetRequest to get the answer.
    /// </summary>
    public NetRequest Request_GetUserID(HttpEntity.GameUserBean pData) => Start("zodizi/Guser/tGameuser.html", TextOf(pData));

    public NetRequest Request_UpdateUserCache(string strData) => Start("index/Guser/updateUserCache.html", strData);

    /// <summary>
    /// Not just the callback form of the overload above: that one posts under index/, this one
    /// under zodizi/. Swapping them changes which address is called.
    /// </summary>
    public void Request_UpdateUserCache(string strData, Success? success, Failure? error) =>
        Post("zodizi/Guser/updateUserCache.html", strData, success, error);

    /// <summary>
    /// This and the next three uploads take the same GameDataBean and differ only in their path.
    /// The compiler can't catch a mix-up, so check the path when choosing between them.
    /// </summary>
    public void Request_SaveGameData(HttpEntity.GameDataBean pData, Success? success, Failure? error) =>
        Post("zodizi/Gamedata/save.html", TextOf(pData), success, error);

    public void Request_SaveShopData(HttpEntity.GameDataBean pData, Success? success, Failure? error) =>
        Post("zodizi/Gamedata/saveshop.html", TextOf(pData), success, error);

    public void Request_UploadGameData(HttpEntity.GameDataBean pData, Success? success, Failure? error) =>
        Post("zodizi/Gamedata/updata.html", TextOf(pData), success, error);

    public void Request_SaveGameDataNonumber(HttpEntity.GameDataBean pData, Success? success, Failure? error) =>
        Post("zodizi/Gamedata/savenonumber.html", TextOf(pData), success, error);

    public void Request_SaveZodiziStoryData(HttpEntity.ZodiziStoryDataBean pData, Success? success, Failure? error) =>
        Post("zodizi/Gamedata/saveZodiziStory.html", TextOf(pData), success, error);

    /// <summary>
    /// Here and in the next three methods the text is passed on unread, so a malformed one is
    /// noticed by the server at the earliest.
    /// </summary>
    public void Request_RecoverGameData(string strData, Success? success, Failure? error) =>
        Post("zodizi/Gamedata/recover.html", strData, success, error);

    public void Request_RecoverNow(string strData, Success? success, Failure? error) =>
        Post("zodizi/Gamedata/recovernow.html", strData, success, error);

    public void Request_RecoverSyncData(string strData, Success? success, Failure? error) =>
        Post("zodizi/Gamedata/syncinfo.html", strData, success, error);

    public void Request_DownGameData(string strData, Success? success, Failure? error) =>
        Post("zodizi/Gamedata/downdata.html", strData, success, error);

    public void Request_GetSupportCommand(string strData, Success? success, Failure? error) =>
        Post("zodizi/Index/ucommand.html", strData, success, error);

    public void Request_GetGongGao(string strData, Success? success, Failure? error) =>
        Post("zodizi/Index/GongGao.html", strData, success, error);

    public void Request_ServerTimestamp(string strData, Success? success, Failure? error) =>
        Post("index/Doevent/getTimestamp.html", strData, success, error);

    /// <summary>
    /// Posts to the same path as Request_ServerTimestamp, so a change of that path has to be made
    /// in both.
    /// </summary>
    public void Request_GeServerTimestamp(string strData, Success? success, Failure? error) =>
        Post("index/Doevent/getTimestamp.html", strData, success, error);

    public void Request_WxloginUinfo(string strData, Success? success, Failure? error) =>
        Post("zodizi/Wxlogin/uinfo.html", strData, success, error);

    public void Request_ChannelloginUinfo(string strData, Success? success, Failure? error) =>
        Post("zodizi/Qdlogin/login.html", strData, success, error);

    public void Request_QQGetUserID(string strData, Success? success, Failure? error) =>
        Post("zodizi/Guser/qqGameuser.html", strData, success, error);

    /// <summary>Asks which account of the game belongs to a QQ profile. Device, channel and version go with the request.</summary>
    internal void Request_QQGetUserID(JsonTree profile, string userId, Success success, Failure error)
    {
        // The five values are set in the caller's own profile, before it is written out, because
        // Write only takes in what the tree holds by then. A uid that the profile already had
        // gives way to userId.
        profile["uid"] = userId;
        profile["p_model"] = AppInfo.GetPhoneModel();
        profile["channels"] = AppInfo.GetChannel();
        profile["phone"] = AppInfo.GetPhoneID();
        profile["p_ver"] = AppInfo.GetAppVersionName();
        // The text as first argument selects the public overload above, which does the sending.
        Request_QQGetUserID(ObjectJson.Write(profile), success, error);
    }

    public void Request_SaveGamelog(string strData, Success? success, Failure? error) =>
        Post("index/Report/savelog.html", strData, success, error);

    public void Request_SetUserinform(string strData, Success? success, Failure? error) =>
        Post("zodizi/Zazud/setuserinform.html", strData, success, error);

    /// <summary>
    /// The caller isn't told how this ends. The path and the object go to _ServerRequest as they
    /// are, without the server's address or TextOf being applied here; the same holds for the next
    /// method.
    /// </summary>
    public void Request_OpenPage(object? pData) => _ServerRequest("index/Challenge/updateinterface.html", pData);

    public void Request_UploadTaskCompletion(object? pData) => _ServerRequest("zodizi/Zazud/updatetask.html", pData);

    /// <summary>
    /// The id is wrapped in a dictionary with the single key uid, so that the server gets a named
    /// field and not a bare value.
    /// </summary>
    public void Request_UserRelieve(string userId, Success? success, Failure? error) =>
        Post("index/Challenge/userrelieve.html", TextOf(new Dictionary<string, string> { ["uid"] = userId }), success, error);

    /// <summary>Temporary players are no longer taken: nothing is sent, and nobody called back.</summary>
    public void Request_TemporaryUserlogin(HttpEntity.GameLoginBean pData, Success? success, Failure? error)
    {
    }

    /// <summary>
    /// The paths have no leading slash, so URL_ZODIZI_SERVER has to end with one. This goes for
    /// Post as well.
    /// </summary>
    private static NetRequest Start(string path, string text) => HttpUtil.ZodiziSyncPost(URL_ZODIZI_SERVER + path, text);

    /// <summary>
    /// Either callback may be null and is handed on unchanged.
    /// </summary>
    private static void Post(string path, string text, Success? success, Failure? error) =>
        SendForPlayer(URL_ZODIZI_SERVER + path, text, success, error);
}
