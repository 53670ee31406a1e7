/// <summary>Identity, mail, shops and reports.</summary>
public sealed partial class HttpManager
{
    /// <summary>
    /// The type of the error delegate picks the overload of _ServerRequest2. CallNetError, as here,
    /// gets the fault as text: an answer of 0 arrives as {"ERR":"500" , "MSG":"Data 0"}. A null
    /// pData is posted as an empty text.
    /// </summary>
    public void Request_TimeAndHoliday<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Friends/getholiday.html", pData, success, error, showWaitDlg: true);

    public void Request_IdCardCertification<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Idcard/yanzheng.html", pData, success, error, showWaitDlg: true);

    public void Request_ChildIdCardTime<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Friends/agelimit.html", pData, success, error, showWaitDlg: true);

    /// <summary>
    /// CallNetDetailError picks the overload that reduces a fault to an enum: ERR 400 or 404 gives
    /// Unsteady, any other ServerInernal. There wait decides both opening and closing of the
    /// dialog, so with false a dialog that another request opened stays up.
    /// </summary>
    public void Request_CommitUserInfo<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error, bool wait) =>
        _ServerRequest2("index/Challenge/updateuserinfo.html", pData, success, error, wait);

    public void Request_MoneyConsumeRecord<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("index/Challenge/setAll1info.html", pData, success, error, showWaitDlg: false);

    public void Request_EmailIdList<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error, bool wait) =>
        _ServerRequest2("index/Challenge/emailidsnew.html", pData, success, error, wait);

    /// <summary>
    /// An empty response becomes ERR 500, so error gets ServerInernal. One with ordinary text but
    /// HTTP status 503 becomes ERR 404 with 503 as its message, so error gets Unsteady.
    /// </summary>
    public void Request_EmailDetail<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("index/Challenge/emailnewnew.html", pData, success, error, showWaitDlg: false);

    /// <summary>
    /// If the player changes before the answer comes, neither callback runs, so a caller can't rely
    /// on them to end a waiting state of its own.
    /// </summary>
    public void Request_EmailSingleOwnedReward<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("index/Challenge/updateemail.html", pData, success, error, showWaitDlg: false);

    public void Request_ShopBuy<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Friends/shopbuy.html", pData, success, error, showWaitDlg: true);

    /// <summary>
    /// An answer that parses must also pass RecordCheck.Mend before success sees it. Otherwise
    /// error gets ServerInernal, unless T is a UserResponseBean, for which neither test counts.
    /// </summary>
    public void Request_RMB<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error, bool wait) =>
        _ServerRequest2("index/Challenge/shoplistnew2.html", pData, success, error, wait);

    /// <summary>Reports a purchase. The game does so until the server answers, which must not keep the player waiting.</summary>
    public void Request_RMB_BuyGift<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("index/Challenge/shopbuynew2.html", pData, success, error, showWaitDlg: false);

    /// <summary>
    /// The path begins with zodizi instead of index, but is appended to the same URL_ZODIZI_SERVER.
    /// </summary>
    public void Request_ResetShopDiamondDouble<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("zodizi/Zazud/gameshopReset.html", pData, success, error, showWaitDlg: false);

    public void Request_Gift_Exchange<T>(object? pData, CallSuccess<T>? success, CallNetError? error) =>
        _ServerRequest2("index/Giftcode/getcodes.html", pData, success, error, showWaitDlg: true);

    /// <summary>
    /// The waiting dialog is closed before either callback runs, so a callback may open it again
    /// without losing it to this answer.
    /// </summary>
    public void Request_ChangeNickname<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("index/Challenge/updatenames.html", pData, success, error, showWaitDlg: true);

    public void Request_CheckSensitiveWords<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("zodizi/Gamedata/SensitiveWords.html", pData, success, error, showWaitDlg: true);

    /// <summary>
    /// Both callbacks may be null; a fault is still logged with the path.
    /// </summary>
    public void Request_AdStatistics<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("index/Challenge/advinsert.html", pData, success, error, showWaitDlg: false);

    // The two slashes stay, here and below: the server knows these paths so.
    public void Request_Question<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("index/Challenge//questionget.html", pData, success, error, showWaitDlg: false);

    public void Request_QuestionSubmit<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("index/Challenge//questioninsert.html", pData, success, error, showWaitDlg: false);

    /// <summary>
    /// Goes through Request and not through the callback-free _ServerRequest, so a failed report
    /// reaches the log and the caller.
    /// </summary>
    public void Request_ReportDesignInfo<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("zodizi/Gameguilds/addreport.html", pData, success, error, showWaitDlg: false);

    public void Request_Comments<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("zodizi/Index/comments.html", pData, success, error, showWaitDlg: false);
}
