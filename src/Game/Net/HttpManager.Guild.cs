/// <summary>The guild and its activities.</summary>
public sealed partial class HttpManager
{
    public void Request_CreateGuild<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("zodizi/Gameguilds/addguilds.html", pData, success, error, showWaitDlg: true);

    public void Request_GuildList<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("zodizi/Gameguilds/guildslist.html", pData, success, error, showWaitDlg: true);

    public void Request_GuildSearch<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("zodizi/Gameguilds/guildssearchnew.html", pData, success, error, showWaitDlg: true);

    public void Request_GuildDetail<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error, bool wait) =>
        _ServerRequest2("zodizi/Gameguilds/getguildstr.html", pData, success, error, wait);

    public void Request_SelectGuild<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error, bool wait) =>
        _ServerRequest2("zodizi/Gameguilds/selectguild.html", pData, success, error, wait);

    public void Request_JoinGuild<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("zodizi/Gameguilds/joinguild.html", pData, success, error, showWaitDlg: true);

    public void Request_AgreeJoinGuild<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("zodizi/Gameguilds/agreeguild.html", pData, success, error, showWaitDlg: true);

    public void Request_DisAgreeJoinGuild<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("zodizi/Gameguilds/disagreeguild.html", pData, success, error, showWaitDlg: true);

    public void Request_KickGuildPlayer<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("zodizi/Gameguilds/delpeoplenew.html", pData, success, error, showWaitDlg: false);

    public void Request_SetGuildPlayerIdfy<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("zodizi/Gameguilds/updatepeopletype.html", pData, success, error, showWaitDlg: false);

    public void Request_GetGuildUpdate<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("zodizi/Gameguilds/updateguildstr.html", pData, success, error, showWaitDlg: false);

    public void Request_GuildChatRecord<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("zodizi/Gameguilds/getrecord.html", pData, success, error, showWaitDlg: false);

    public void Request_GuildChatSend<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("zodizi/Gameguilds/insertrecord1.html", pData, success, error, showWaitDlg: false);

    public void Request_GuildMissingChat<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("zodizi/Gameguilds/getrecordbyxxid.html", pData, success, error, showWaitDlg: false);

    public void Request_GetGuildHelpTili<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("zodizi/Gameguilds/gethelp.html", pData, success, error, showWaitDlg: false);

    public void Request_GetGuildVipRedPack<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("zodizi/Gameguilds/getpacket.html", pData, success, error, showWaitDlg: false);

    /// <summary>Asks a chat room for what was said since.</summary>
    public void Request_ChatRoomListen<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("zodizi/Chatroom/listen.html", pData, success, error, showWaitDlg: false);

    public void Request_ChatRoomSay(object? pData) => _ServerRequest("zodizi/Chatroom/say.html", pData);

    public void Request_GuildActives<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("zodizi/Zazud/getguildactivities.html", pData, success, error, showWaitDlg: false);

    public void Request_GuildActivesJoinNums<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("zodizi/Zazud/getguildactivitiesbygid.html", pData, success, error, showWaitDlg: false);

    public void Request_GuildActivesUpLoadData<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("zodizi/Zazud/joinguildactivities.html", pData, success, error, showWaitDlg: false);

    public void Request_GuildActivesRank<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("zodizi/Zazud/getgameguildlist.html", pData, success, error, showWaitDlg: false);

    public void Request_GuildActivesRankPlayers<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("zodizi/Zazud/getgameguildpeolist.html", pData, success, error, showWaitDlg: true);

    public void Request_GuildShopTime<T>(object? pData, CallSuccess<T>? success, CallNetDetailError? error) =>
        _ServerRequest2("zodizi/Zazud/getgameguildshoptime.html", pData, success, error, showWaitDlg: false);
}
