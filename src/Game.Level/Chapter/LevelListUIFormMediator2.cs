/*
 * Links the chapter's page to the data in LevelListDataProxy2, which it reads afresh on each use.
 * Show sorts notifications by the type of their body into a full redraw, a redraw of the boxes, a
 * tip or a walk of the marker. Taps come the other way, through the actions that OnRegister puts
 * on the form and OnRemove takes off.
 */
using Gloabal;
using QVFW;
using static LevelScene.ProConst.Notify;
using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

/// <summary>A chapter's page: its levels, and the boxes for its stars.</summary>
public sealed class LevelListUIFormMediator2(LevelListUIForm2 form) : LevelMediator<LevelListUIForm2>(NAME, form)
{
    public new const string NAME = nameof(LevelListUIFormMediator2);

    private const string RefusedSound = "Match_Refused";

    private static LevelListData2 Chapter => LevelProxies.Need<LevelListDataProxy2>().LevelList_Data;

    private static List<LevelItemData2> Levels => Chapter.itemDatas;

    /// <summary>
    /// Unlock stands for a won level here, so a single Playing or Lock level gives null, and the
    /// form then hides both the button and the sign. An empty list counts as won.
    /// </summary>
    private static BigLevelInfo? WayOn => Levels.TrueForAll(level => level.state == ChallengeState.Unlock)
        ? LevelProxies.Need<LevelMainDataProxy>().GetBigLevelInfo(Chapter.bigLevel + 1)
        : null;

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [COMMAND_ShowLevelList] = Show,
        [COMMAND_ShowLevelMain] = _ => Form.ShowWayOn(WayOn),
        [COMMAND_UpdatePower] = Form.FollowPower,
    };

    public override void OnRegister()
    {
        Form.SelectLevelAction = SelectLevelHandle;
        Form.OpenBoxAction = ChapterProgress.OpenBox;
        Form.BuyPowerAction = BuyPowerCommand.Open;
        Form.NavigationReturnButtonAction = () => Form.CloseUIForm();
        Form.NextChapterAction = GoOn;
    }

    public override void OnRemove()
    {
        Form.BuyPowerAction = Form.NavigationReturnButtonAction = null;
        Form.SelectLevelAction = null;
        Form.NextChapterAction = null;
        Form.OpenBoxAction = null;
    }

    public void SelectLevelHandle(int index)
    {
        // The index is the position in the list, from 0. A won level with fewer than the most
        // stars passes both checks and can be played again.
        var level = Levels[index];
        if (level.starCount >= StarComponent.Most)
        {
            Refuse();
            SendDisposableCommand<ShowTipCommand>(new TipData("已3星完美通关", BgColorEnum.Light, LineEnum.SingleLine));
        }
        else if (level.state == ChallengeState.Lock)
        {
            Refuse();
        }
        else
        {
            AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Dialog_Open);
            ChapterProgress.Prepare(level);
        }
    }

    private void Refuse()
    {
        if (Form.World.Sounds.Find(RefusedSound) is { } refused)
            AudioMgr.GetInstance().PlayEffect(refused);
    }

    private void Show(INotification note)
    {
        switch (note.Body)
        {
            case BoxRewardData box:
                Form.ShowTip(box);
                break;
            // The walk needs the first playable level to be the one right after the win: for 3 it
            // runs to 4 only if level 4 is the first in Playing. Otherwise the number is dropped.
            case int won when Levels.Find(level => level.state == ChallengeState.Playing)?.smallLevel == won + 1:
                Form.ShowUpdateLevelAnimate(won, won + 1);
                break;
            // A box change redraws only the boxes, because ShowView would stop a walk that is
            // under way.
            case LevelListData2 data when note.Type == COMMAND_OpenStarBox:
                Form.ShowBoxes(data);
                break;
            case LevelListData2 data:
                Form.ShowView(data);
                Form.ShowWayOn(WayOn);
                break;
        }
    }

    private void GoOn()
    {
        int next = Chapter.bigLevel + 1;
        Form.CloseUIForm();
        // Sent without a type, so the number is read as a chapter to open, not as a level that was
        // won.
        SendCommand(COMMAND_ShowLevelList, next);
    }
}
