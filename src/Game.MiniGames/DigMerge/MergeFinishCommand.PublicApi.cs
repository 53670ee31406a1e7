using Gloabal;

namespace MiniGames.Merge;

public abstract partial class MergeFinishCommand
{
    /// <summary>Shows a message, after which the game is left.</summary>
    [PublicAPI]
    public void PopuMessage(string text) => PopuInitDataCommand.Show(text, then: GameForm.Leave);
}
