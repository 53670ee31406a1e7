namespace Davo3VScene;

public sealed partial class StartGameCommand
{
    /// <summary>Does nothing: the interface looks after the gifts of the login, see <see cref="MainViewMediator.CheckRmbGift"/>.</summary>
    [PublicAPI]
    public void CheckRmbGift() { }
}
