/*
 * Saves the play time and stops the background music when a merging game is ended.
 */
namespace MiniGames.Merge;

public abstract class MergeEndCommand(MergeGame game) : GameEndCommand(game.FormName)
{
    protected override string LogLine => "DigMergeScene EndGameCommand";

    protected sealed override void Stop()
    {
        game.Saved.SaveGameduration(game.Companion.playTime);
        game.Audio.StopBgMusic();
    }
}
