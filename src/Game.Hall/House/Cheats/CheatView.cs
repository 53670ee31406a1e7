/*
 * Turns typed texts and clicks into messages for MainViewMediator, and runs no command itself.
 * Created connects the input fields and buttons by their names. The end of an edit only stores the
 * text; a later click sends what is stored, unchecked, through Cheat or Transfer, which then ask
 * for the panel to be closed. Numbers are parsed by the receiver, as CheatTool does.
 */
using Engine;
using ZodiziHouseScene;

/// <summary>A panel for developers in the hall's house. It keeps the typed texts, so that a button can send them again.</summary>
public sealed class CheatView : Component
{
    /// <summary>
    /// The texts in these structs are null until their fields have been edited, so an early click
    /// sends null or a text with empty parts.
    /// </summary>
    private CheatInfo mCheatInfo;
    private CacheInfo mDownCache;
    private CacheInfo mUpCache;
    /// <summary>
    /// These three start as "0", which a click without typing sends. ParseCheat_YardTime ignores 0,
    /// but ParseCheat_FailureTimes takes it as a fixed count of no losses.
    /// </summary>
    private string mYardTime = "0";
    private string mFailureTimes = "0";
    private string mGameSwitch = "0";

    public struct CheatInfo
    {
        public string? mustComeRoleId;
        public string? gameNextLevel;
    }

    public struct CacheInfo
    {
        public string? userID;

        /// <summary>The name under which the save lies on the server.</summary>
        public string? docName;

        /// <summary>
        /// CheatTool splits this at the first bar, so a name may contain bars but an id may not:
        /// "12|a|b" gives account 12 and name "a|b". With both texts null the result is "|", which
        /// still splits, into two empty parts.
        /// </summary>
        public override readonly string ToString() => $"{userID}|{docName}";
    }

    public void OnEndEdit_Role_Must_Come(string text)
    {
        // An emptied field keeps the previous id, unlike the other fields, which store an empty
        // text as well.
        if (text.Length > 0)
            mCheatInfo.mustComeRoleId = text;
    }

    public void OnEndEdit_Game_Level_Custom(string text) => mCheatInfo.gameNextLevel = text;

    public void OnEndEdit_Yard_Time(string text) => mYardTime = text;

    public void OnEndEdit_Failure_Times(string text) => mFailureTimes = text;

    public void OnEndEdit_Game_Switch(string text) => mGameSwitch = text;

    public void OnEndEdit_Game_Down_ID(string text) => mDownCache.userID = text;

    public void OnEndEdit_Game_Down_Name(string text) => mDownCache.docName = text;

    public void OnEndEdit_Game_Up_ID(string text) => mUpCache.userID = text;

    public void OnEndEdit_Game_Up_Name(string text) => mUpCache.docName = text;

    public void OnClick_Ok() => MainViewMediator.Send(MainViewMediator.MSG_KEY_CHEAT_CloseUI);

    /// <summary>
    /// Same as OK: neither button sends or clears the typed texts.
    /// </summary>
    public void OnClick_Cancel() => OnClick_Ok();

    /// <summary>Sends the typed visitor. The panel stays open, so that more can follow.</summary>
    public void OnClick_Role_Must_Come() => MainViewMediator.Send(MainViewMediator.MSG_KEY_CHEAT_Role_Must_Come, mCheatInfo.mustComeRoleId);

    /// <summary>
    /// The text typed for the level also serves the advanced and the match button; the latter
    /// appends to it, so "5" leaves as "5|-1".
    /// </summary>
    public void OnClick_Game_Level_Custom() => Cheat(MainViewMediator.MSG_KEY_CHEAT_Game_Level_Custom, mCheatInfo.gameNextLevel);

    public void OnClick_AdvancedGame_Level_Custom() => Cheat(MainViewMediator.MSG_KEY_TO_SCENE_ADVANCED_LEVEL, mCheatInfo.gameNextLevel);

    /// <summary>Starts a match without a time limit.</summary>
    public void OnClick_GameMatch_Level_Custom() => Cheat(MainViewMediator.MSG_KEY_TO_SCENE_MATCH_LEVEL, mCheatInfo.gameNextLevel + "|-1");

    public void OnClick_Yard_Time() => Cheat(MainViewMediator.MSG_KEY_CHEAT_Yard_Time, mYardTime);

    public void OnClick_Failure_Times() => Cheat(MainViewMediator.MSG_KEY_CHEAT_Failure_Times, mFailureTimes);

    public void OnClick_Game_Switch() => Cheat(MainViewMediator.MSG_KEY_CHEAT_Game_Switch, mGameSwitch);

    public void OnClick_Game_Down_Cache() => Transfer(MainViewMediator.MSG_KEY_CACHE_DOWNLOAD, mDownCache);

    public void OnClick_Game_Up_Cache() => Transfer(MainViewMediator.MSG_KEY_CACHE_UPLOAD, mUpCache);

    public void OnClick_Game_Down_Cache_Direct() => Transfer(MainViewMediator.MSG_KEY_CACHE_DOWNLOAD_DIRECT, mDownCache);

    public void OnClick_Game_Up_Cache_Direct() => Transfer(MainViewMediator.MSG_KEY_CACHE_UPLOAD_DIRECT, mUpCache);

    /// <summary>
    /// The exchange of saves has its own closing message, apart from the one that OK sends.
    /// </summary>
    public void OnClick_CacheCancel() => MainViewMediator.Send(MainViewMediator.MSG_KEY_CACHE_CloseUI);

    protected override void Created()
    {
        // There are two such panels, and each has only some of these fields.
        Edit("Role_Must_Come", OnEndEdit_Role_Must_Come);
        Edit("Game_Level_Custom", OnEndEdit_Game_Level_Custom);
        Edit("Yard_Time", OnEndEdit_Yard_Time);
        Edit("Failure_Times", OnEndEdit_Failure_Times);
        Edit("Game_Switch", OnEndEdit_Game_Switch);
        Edit("Game_Down_ID", OnEndEdit_Game_Down_ID);
        Edit("Game_Down_Name", OnEndEdit_Game_Down_Name);
        Edit("Game_Up_ID", OnEndEdit_Game_Up_ID);
        Edit("Game_Up_Name", OnEndEdit_Game_Up_Name);
        Click("btn_ok", OnClick_Ok);
        Click("btn_cancel", OnClick_Cancel);
        Click("btn_role", OnClick_Role_Must_Come);
        Click("btn_level", OnClick_Game_Level_Custom);
        Click("btn_advanced", OnClick_AdvancedGame_Level_Custom);
        Click("btn_match_level", OnClick_GameMatch_Level_Custom);
        Click("btn_yard_time", OnClick_Yard_Time);
        Click("btn_failure", OnClick_Failure_Times);
        Click("btn_switch", OnClick_Game_Switch);
        Click("btn_down", OnClick_Game_Down_Cache);
        Click("btn_up", OnClick_Game_Up_Cache);
        Click("btn_down_direct", OnClick_Game_Down_Cache_Direct);
        Click("btn_up_direct", OnClick_Game_Up_Cache_Direct);
        Click("btn_close", OnClick_CacheCancel);
    }

    /// <summary>
    /// Sends the command first and the closing message second.
    /// </summary>
    private static void Cheat(int what, string? text)
    {
        MainViewMediator.Send(what, text);
        MainViewMediator.Send(MainViewMediator.MSG_KEY_CHEAT_CloseUI);
    }

    private static void Transfer(int what, CacheInfo cache)
    {
        MainViewMediator.Send(what, $"{cache}");
        MainViewMediator.Send(MainViewMediator.MSG_KEY_CACHE_CloseUI);
    }

    /// <summary>
    /// A missing object or component is skipped without a message, which lets both panels share
    /// this class. A renamed object therefore loses its connection unnoticed.
    /// </summary>
    private void Edit(string name, Action<string> ended) => Object.FindDeep(name)?.Get<InputField>()?.Ended.Add(ended);

    private void Click(string name, Action call) => Object.FindDeep(name)?.Get<Button>()?.AddClickMethod(call);
}
