using Engine;
using LevelScene;

namespace StallMatchScene;

/// <summary>Takes the duel's board down, and brings back the screens that it hid.</summary>
public sealed class QuiteLevelCommand : LevelCommand
{
    protected override void Run(INotification notification)
    {
        DestroyCamera();
        LevelScene.QuiteLevelCommand.WakeFormsBeneath(onEdge: false);
    }

    private static void DestroyCamera()
    {
        World.Current.Find(LevelScene.PlayLevelCommand.StageName)?.Destroy();
        PlayLevelCommand.RestoreLight();
    }
}
