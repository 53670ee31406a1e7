/// <summary>Matches, contests, and how levels were played.</summary>
public sealed partial class HttpManager
{
    // The hall's match asks these five by itself, and again until the server answers. The player goes on meanwhile.

    public void Request_Match_IssueTime<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Challenge/gettimes.html", pData, success, error, showWaitDlg: false);

    public void Request_Match_IssueRank<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Challenge/getuserlist.html", pData, success, error, showWaitDlg: false);

    public void Request_Match_RankReward<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Challenge/getprize.html", pData, success, error, showWaitDlg: false);

    public void Request_Match_RankUpDownRule<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Challenge/getupdown.html", pData, success, error, showWaitDlg: false);

    public void Request_Match_RobotsDetail<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Challenge/getrobotname.html", pData, success, error, showWaitDlg: false);

    public void Request_Match_IssueInfo<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Challenge/getrooms.html", pData, success, error, showWaitDlg: true);

    public void Request_Match_Upload<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Challenge/updatescore.html", pData, success, error, showWaitDlg: true);

    public void Request_Match_OppoPlayerList<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Challenge/getlist.html", pData, success, error, showWaitDlg: true);

    public void Request_Match_ThemeList<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Challenge/getgamelabel.html", pData, success, error, showWaitDlg: true);

    // The two slashes stay, here and below: the server knows these paths so.
    public void Request_Match_RaningList<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Challenge//getranking.html", pData, success, error, showWaitDlg: true);

    public void Request_Match_RaningAward<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Challenge//getrankinglweek.html", pData, success, error, showWaitDlg: true);

    public void Request_Match_Record<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Challenge//getgamerecord.html", pData, success, error, showWaitDlg: true);

    public void Request_Match_UpLoadVsResut<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Challenge//setsuccess.html", pData, success, error, showWaitDlg: true);

    public void Request_CanJoinMatch<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("index/Challenge//gameimgtime_formal.html", pData, success, error, showWaitDlg: true);

    public void Request_DesignMatch_AllInfo<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("index/Challenge//getImgLabel_formal.html", pData, success, error, showWaitDlg: true);

    public void Request_DesignMatch_JoinedInfo<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("index/Challenge//getparts_formal.html", pData, success, error, showWaitDlg: true);

    public void Request_DesignMatch_VoteInfo<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("index/Challenge//getvotes_formal.html", pData, success, error, showWaitDlg: true);

    public void Request_DesignMatch_Updatevotes<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("index/Challenge//updatevotes_formal.html", pData, success, error, showWaitDlg: true);

    public void Request_DesignMatch_PartResults<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("index/Challenge//getpartResults_formal.html", pData, success, error, showWaitDlg: true);

    public void Request_DesignMatch_GetReward<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("index/Challenge//setImgreward_formal.html", pData, success, error, showWaitDlg: true);

    public void Request_Level_PlayData<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("zodizi/Options/optionsinput.html", pData, success, error, showWaitDlg: false);
}
