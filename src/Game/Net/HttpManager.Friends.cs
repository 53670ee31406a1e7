/// <summary>Friends, help with levels, rankings.</summary>
public sealed partial class HttpManager
{
    /// <summary>The inbox: applications, gifts and calls for help.</summary>
    public void Request_FriendsList<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Friends/flist.html", pData, success, error, showWaitDlg: true);

    /// <summary>The friends themselves.</summary>
    public void Request_FriendsList2<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Guser/reqFlistWithInfo.html", pData, success, error, showWaitDlg: true);

    public void Request_RecommendFriendsList<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Friends/ftuijian.html", pData, success, error, showWaitDlg: true);

    public void Request_FriendsDetail<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Guser/reqFriendsInfo.html", pData, success, error, showWaitDlg: true);

    public void Request_Search<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Friends/judgef.html", pData, success, error, showWaitDlg: true);

    public void Request_DeleteFriends<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Friends/delfmany.html", pData, success, error, showWaitDlg: true);

    public void Request_ApplyFriends<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Friends/applyfmany.html", pData, success, error, showWaitDlg: true);

    public void Request_AgreeFriendApplay<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Friends/infmany.html", pData, success, error, showWaitDlg: true);

    public void Request_DisagreeFriendApplay<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Friends/refusefmany.html", pData, success, error, showWaitDlg: true);

    public void Request_NewFriend<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Friends/ftimes.html", pData, success, error, showWaitDlg: true);

    public void Request_GivePower<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Friends/vimmany.html", pData, success, error, showWaitDlg: true);

    public void Request_ReceivePower<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Friends/revimmany.html", pData, success, error, showWaitDlg: true);

    public void Request_LevelHelp<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Friends/helpfmany.html", pData, success, error, showWaitDlg: true);

    public void Request_IgnoreAskHelp<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Friends/helpfail.html", pData, success, error, showWaitDlg: true);

    public void Request_HelpPassLevel<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Friends/helpsuccess.html", pData, success, error, showWaitDlg: true);

    public void Request_HelpRobotPassLevel<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Friends/helpsuccessrobot.html", pData, success, error, showWaitDlg: true);

    public void Request_HelpThanksEnd<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Friends/thankstr.html", pData, success, error, showWaitDlg: true);

    public void Request_FriendHelp_Result<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Friends/helpsuccesslist.html", pData, success, error, showWaitDlg: true);

    public void Request_FriendHelp_SelfPassed<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Friends/successgk.html", pData, success, error, showWaitDlg: true);

    public void Request_RegionalRanking<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Friends/cityrank.html", pData, success, error, showWaitDlg: true);

    public void Request_RandomRobotName<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Friends/ranf.html", pData, success, error, showWaitDlg: true);

    // The two slashes stay: the server knows the path so.
    public void Request_Common_Ranklist<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("index/Challenge//getImgRanking.html", pData, success, error, showWaitDlg: true);

    public void Request_GetRankPlayerByUid<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("zodizi/Zazud/getrankingbyuid.html", pData, success, error, showWaitDlg: true);

    public void Request_Common_getSmallGameRank<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("index/Challenge//xgameranklist.html", pData, success, error, showWaitDlg: true);

    public void Request_Common_UploadSmallGameData<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("index/Challenge//xgameinsert.html", pData, success, error, showWaitDlg: false);
}
