using QVFW;

namespace ServerTestScene;

public sealed partial class Main
{
    [PublicAPI]
    public void Unconstruct()
    {
    }
}

[PublicAPI]
public sealed class EndGameCommand : BaseCommand
{
    public override void Execute(INotification notification) => UIManager.GetInstance().CloseUI(Define.UI.ServerTestUI, isDestroy: true);
}
