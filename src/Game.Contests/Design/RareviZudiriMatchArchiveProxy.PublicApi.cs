namespace RareviZudiriMatchScene;

public partial class RareviZudiriMatchArchiveProxy
{
    [PublicAPI]
    public void SetDefault() => Data = new RareviZudiriMatchArchive();
}
