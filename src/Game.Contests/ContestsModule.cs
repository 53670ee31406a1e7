namespace Modules;

/// <summary>Stall match, season and design contest.</summary>
public sealed class ContestsModule : GameModule
{
    public override void Start()
    {
        RareviZudiriMatchScene.RareviZudiriMatchArchiveProxy.Register();
    }
}
