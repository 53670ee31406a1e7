using Engine;
using Gloabal;
using QVFW;
using static LevelScene.ProConst.Notify;
using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

/// <summary>Starts the guide through the first level or lets it go on, and holds the actions of its steps.</summary>
public sealed partial class Level4GuideCommand : LevelCommand
{
    public void ShowLevelList4Guide(string map, string chapter)
    {
        LevelProxies.Selection.UpdateSelectMapLv(Cell.Number(map));
        SendCommand(COMMAND_ShowLevelList, Cell.Number(chapter));
    }

    public void PrepareLevel4Guide(string map, string chapter, string level)
    {
        var selected = new LevelSelectData { mapLv = Cell.Number(map), bigLv = Cell.Number(chapter), smallLv = Cell.Number(level) };
        LevelProxies.BindChapter(selected.mapLv, selected.bigLv);
        LevelProxies.Selection.UpdateLevelSelectData(selected);
        SendCommand(COMMAND_PrepareLevel, selected.smallLv, COMMAND_InitPrepareLevel);
    }

    public void StartLevel4Guide()
    {
        Forms.CloseUIForms(ProConst.UIForm.PREPARELEVEL_FROMS);
        SendCommand(COMMAND_PlayLevel, null, COMMAND_InitPlayLevel);
    }

    public void PlayLevel4Guide(string index, string objectName) => BaseForm.SendMessage(
        Gloabal.ProConst.MessageType.MESSAGE_Select,
        ProConst.MessageName.MESSAGE_PlaySelect4Guide,
        new GuidedChoice(Cell.Number(index), World.Current.Find(objectName)));

    protected override void Run(INotification notification)
    {
        // The guide begins in the hub and waits there for this scene. A player who came here before it did joins it on the map.
        if (GuideCommand.GetCurrentGuide() == GuideType.Level)
            SendInstanceCommand<GuideCommand>(GuideCommand.StartGuide, GuideType.Level);
        else if (!Forms.HasUI(ProConst.UIForm.FINISHLEVEL_FROMS))
            GuideCommand.JoinAfterFirstWait(GuideCommand.CheckGuide(GuideType.Level));
    }
}
