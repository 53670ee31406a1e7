namespace Davo3VScene;

public partial class TopActivityProxy
{
    [PublicAPI]
    public bool IsNewDay() => IsPast(data.lastOpenTime);
}
