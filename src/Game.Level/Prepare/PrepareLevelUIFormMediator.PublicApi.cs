/*
 * Lets the starts work once power reaches the prepared level's price.
 */
namespace LevelScene;

public sealed partial class PrepareLevelUIFormMediator
{
    [PublicAPI]
    public void EnableStartGameButton(int power) => Form.EnableStartGameButton(power >= LevelProxies.Prepared.power);
}
