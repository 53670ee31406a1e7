/*
 * Links the map's form to the commands: clicks go out as commands, and finished data comes in as
 * notifications. New chapters aren't drawn at once but after the time the clouds take to close,
 * while the map's pictures are read in the meantime.
 */
using Gloabal;
using static LevelScene.ProConst.Notify;
using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

/// <summary>The map of all levels.</summary>
public sealed class LevelMainUIFormMediator(LevelMainUIForm form) : LevelMediator<LevelMainUIForm>(NAME, form)
{
    public new const string NAME = nameof(LevelMainUIFormMediator);

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [COMMAND_ShowLevelMain] = note => DrawBehindClouds((LevelMainData)note.Body!),
        [COMMAND_UpdateSelectMap] = note => Form.ShowView((MapSelectData)note.Body!),
        [COMMAND_UpdatePower] = Form.FollowPower,
    };

    public override void OnRegister()
    {
        Form.BigLevelSelectedAction = chapter => SendCommand(COMMAND_ShowLevelList, chapter);
        // The same name travels two ways: as a command it carries the map's number to
        // SelectMapCommand, while the notification listed above carries a MapSelectData.
        Form.MapItemSelectedAction = map => SendCommand(COMMAND_UpdateSelectMap, map, COMMAND_SelectMap);
        Form.BuyPowerAction = BuyPowerCommand.Open;
        Form.NavigationReturnButtonAction = () => SendCommand(Gloabal.ProConst.Notify.COMMAND_EndGame);
        Form.HelpButtonAction = () => SendDisposableCommand<ShowHelpCommand>((HelpType)HelpPlace.Level);
    }

    /// <summary>
    /// Draws when the clouds of a switch of maps have closed. The form's own routines would end when a level starts meanwhile and hides it.
    /// </summary>
    private void DrawBehindClouds(LevelMainData data)
    {
        // Started before the wait, so that the reading uses the second in which the clouds close.
        Form.Run(Form.ReadPictures(data.map));
        KVX.VantorFunction.WaitThread(SelectMapAnimate.SelectMapAnimateTime, () =>
        {
            // The form can be gone after that second, and the wait doesn't end with it.
            if (!Form.IsDestroyed)
                Form.UpdateView(data);
        });
    }

    public override void OnRemove()
    {
        Form.BuyPowerAction = Form.NavigationReturnButtonAction = Form.HelpButtonAction = null;
        Form.BigLevelSelectedAction = null;
        Form.MapItemSelectedAction = null;
    }
}
