using System.Collections;
using Gloabal;
using LevelScene;
using QVFW;
using static LevelScene.ProConst.Notify;

namespace StallMatchScene;

/// <summary>Starts the guide through the first duel or lets it go on, and holds the actions of its steps.</summary>
public sealed partial class StallMatch4GuideCommand : LevelCommand
{
    public void PrepareLevel4Guide(string level, string index)
    {
        SendCommand(COMMAND_PrepareLevel, new PlayerMatchInfo { level = Cell.Number(level), index = Cell.Number(index) });

        // A player who lacks an item gets a notice instead, and the guide has no duel to go on with.
        if (!Forms.HasUI(ProConst.UIForm.StallPrepare_FROMS))
            SendInstanceCommand<GuideCommand>(GuideCommand.EndGuide);
    }

    public void PlayLevel4Guide() => SendCommand(COMMAND_PlayLevel);

    protected override void Run(INotification notification)
    {
        // The guide begins in the hub and waits there for this scene. A player who came here before it did joins it in the tower.
        if (GuideCommand.GetCurrentGuide() == GuideType.StallMatch)
            SendInstanceCommand<GuideCommand>(GuideCommand.StartGuide, GuideType.StallMatch);
        else if (!Forms.HasUI(ProConst.UIForm.StallMatchFinish_FROMS))
            Forms.GetForm(ProConst.UIForm.StallMatchMain_FROMS)?.Run(Join());
    }

    /// <summary>Points at the tower only when nothing lies over it.</summary>
    private static IEnumerator Join()
    {
        while (Forms.HasUI(ProConst.UIForm.StallIncomeSettlement_FROMS))
            yield return null;

        GuideCommand.JoinAfterFirstWait(GuideCommand.CheckGuide(GuideType.StallMatch));
    }
}
