namespace ServerTestScene;

public sealed partial class Main
{
    [PublicAPI]
    public void Unconstruct()
    {
    }
}
