/// <summary>Activities that run for a time.</summary>
public sealed partial class HttpManager
{
    public void Request_TopFood1<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error, bool wait) =>
        _ServerRequest2("zodizi/Zazud/getitemactivity_formal.html", pData, success, error, wait);

    public void Request_NetActivitySyncCount<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error, bool wait) =>
        _ServerRequest2("zodizi/Zazud/setgameitemlist_formal1.html", pData, success, error, wait);

    public void Request_NetActivityRank<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error, bool wait) =>
        _ServerRequest2("zodizi/Zazud/getgameitemlist_formal.html", pData, success, error, wait);

    public void Request_LoveActivieyNew<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error, bool wait) =>
        _ServerRequest2("zodizi/Zazud/getuserlovesbyuid_formal.html", pData, success, error, wait);

    public void Request_LoveActivityAddCount<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error, bool wait) =>
        _ServerRequest2("zodizi/Zazud/setuserloves.html", pData, success, error, wait);

    public void Request_LoveActivityRank<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error, bool wait) =>
        _ServerRequest2("zodizi/Zazud/getuserloves.html", pData, success, error, wait);

    public void Request_TakeoutActivity<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error, bool wait) =>
        _ServerRequest2("zodizi/Zazud/getgamequarter.html", pData, success, error, wait);

    public void Request_WheelActivity<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error, bool wait) =>
        _ServerRequest2("zodizi/Zazud/getgameturntable.html", pData, success, error, wait);

    public void Request_CompetitionActivity<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error, bool wait) =>
        _ServerRequest2("zodizi/Zazud/getCompetitiontime_formal.html", pData, success, error, wait);

    public void Request_LabourDayActivity<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error, bool wait) =>
        _ServerRequest2("zodizi/Zazud/getlimitedshop.html", pData, success, error, wait);
}
