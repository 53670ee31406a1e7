/*
 * Shows the main level form and has MapSelectDataProxy show the maps from the last one played;
 * outside the hub it first sets up the interface and music.
 */
using QVFW;
using static Gloabal.ProConst.GameScene;

namespace LevelScene;

/// <summary>Opens the map that was played last.</summary>
public sealed partial class StartGameCommand : LevelCommand
{
    protected override void Run(INotification notification)
    {
        int last = LevelProxies.MapArchive.GetLastPlayMap();
        if (!StartGame.IsOverHub)
        {
            Forms.InitUIManager(SCENE_LEVEL);
            // Comes before PlayMusic, so that the choice for this map is made when the music
            // starts.
            CityTune.Choose(last);
            GlobalAudioManager.Instance.PlayMusic();
        }

        Forms.ShowUIForms(ProConst.UIForm.LEVELMAIN_FROMS);
        LevelProxies.Need<MapSelectDataProxy>().ShowMaps(last);
    }
}
