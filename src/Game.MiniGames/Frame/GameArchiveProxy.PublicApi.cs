namespace MiniGames;

public abstract partial class GameArchiveProxy<T>
{
    [PublicAPI]
    public void SetDefault() => Data = new T();
}
