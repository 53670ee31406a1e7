/*
 * Lets callers swap the preview alone and read who won.
 */
namespace PinBallScene;

public sealed partial class GameMgr
{
    [PublicAPI]
    public void SetPlayer(Preview copy) => preview = copy;

    [PublicAPI]
    public bool CheckIsIWinner() => isIWinner;
}
