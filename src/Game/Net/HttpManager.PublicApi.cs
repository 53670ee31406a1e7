using KVX;
using Failure = KVX.HttpUtil.CallNetError;
using Success = KVX.HttpUtil.CallNetScucess;

public sealed partial class HttpManager
{
    [PublicAPI]
    public NetRequest Request_SyncServerTimestamp(string strData) => Start("index/Doevent/getTimestamp.html", strData);

    [PublicAPI]
    public void Request_UpdateQQInfo(string strData, Success? success, Failure? error) =>
        Post("index/QQlogin/updateQQInfo.html", strData, success, error);

    [PublicAPI]
    public void Request_SendTestinfo(string strData, Success? success, Failure? error) =>
        Post("index/Guser/reqFriendsInfo.html", strData, success, error);

    [PublicAPI]
    public void Request_SyncFriendsInfo(string strData, Success? success, Failure? error) =>
        Post("index/Guser/reqFriendsInfo.html", strData, success, error);

    [PublicAPI]
    public void Request_SyncUserNameInfo(string strData, Success? success, Failure? error) =>
        Post("index/Guser/findLoginUserInfo.html", strData, success, error);

    [PublicAPI]
    public void Request_SyncUserInfo(ClientDefine.Store.UserFriend pData, Success? success, Failure? error) =>
        Post("index/Guser/reqFlistWithInfo.html", TextOf(pData), success, error);

    [PublicAPI]
    public void SendRequest_EnableSoft(Success? success) => HttpUtil.Get(URL_ZODIZI_SERVER + "zodizi.asp", success, null);

    [PublicAPI]
    public void Request_TopFood<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error, bool wait) =>
        _ServerRequest2("zodizi/Zazud/getitemactivity.html", pData, success, error, wait);

    [PublicAPI]
    public void Request_NetActivityAddCount<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error, bool wait) =>
        _ServerRequest2("zodizi/Zazud/setgameitemlist_formal.html", pData, success, error, wait);

    [PublicAPI]
    public void Request_LoveActiviey<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error, bool wait) =>
        _ServerRequest2("zodizi/Zazud/getuserlovesbyuid.html", pData, success, error, wait);

    [PublicAPI]
    public void Request_Common_getNameHeadid<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("index/Challenge//getNameHeadid.html", pData, success, error, showWaitDlg: false);

    [PublicAPI]
    public void Request_CompetitionLevel_PlayData<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("zodizi/Zazud/getCompetition_formal.html", pData, success, error, showWaitDlg: true);

    [PublicAPI]
    public void Request_CompetitionLevelFinish_PlayData<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("zodizi/Zazud/setCompetition_formal.html", pData, success, error, showWaitDlg: false);

    [PublicAPI]
    public void Request_ChallengeLevel_PlayerListData<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("zodizi/Zazud/getgamehonor.html", pData, success, error, showWaitDlg: true);

    [PublicAPI]
    public void Request_ChallengeLevelFinish_PlayData<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("zodizi/Zazud/setgamehonor.html", pData, success, error, showWaitDlg: false);

    [PublicAPI]
    public void Request_Shop_Types<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Friends/shoptypesnew.html", pData, success, error, showWaitDlg: true);

    [PublicAPI]
    public void Request_Shop_RMB<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Friends/shoplistnew.html", pData, success, error, showWaitDlg: true);

    [PublicAPI]
    public void Request_Shop_RMB_IOS<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Friends/shoplistnewios.html", pData, success, error, showWaitDlg: true);

    [PublicAPI]
    public void Request_Prop_Shop<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Friends/proplistnew.html", pData, success, error, showWaitDlg: true);

    [PublicAPI]
    public void Request_Prop_Shop_RMB<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Friends/proplistnewrmb.html", pData, success, error, showWaitDlg: true);

    [PublicAPI]
    public void Request_RMBShop<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error, bool wait) =>
        _ServerRequest2("index/Challenge/shoplistnewvip.html", pData, success, error, wait);

    /// <summary>An unsigned request to any address.</summary>
    [PublicAPI]
    public void _SendRequest<T>(string url, CallSuccess? callSuccess, CallFailure? callFailure)
    {
        HttpUtil.Post(url, null, text =>
        {
            TryRead<NetEntity.NetBean>(text, out var answer);
            if (answer is { result: 1 })
            {
                TryRead<T>(answer.data?.ToString(), out var data);
                callSuccess?.Invoke(data);
            }
            else
            {
                callFailure?.Invoke(answer?.message ?? "");
            }
        }, null);
    }

    [PublicAPI]
    public void Request_RMBShop_BuyGift<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("index/Challenge/shopbuynew.html", pData, success, error, showWaitDlg: true);
}
