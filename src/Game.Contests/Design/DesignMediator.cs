using QVFW;

namespace RareviZudiriMatchScene;

/// <summary>The mediator of one of the contest's screens, registered under a name of its own.</summary>
public abstract class DesignMediator<TForm>(string name, TForm form) : BaseMediator(name, form) where TForm : BaseUIForm
{
    protected TForm Form => form;

    protected RareviZudiriMatchDataProxy Contest => (RareviZudiriMatchDataProxy)Facade.RetrieveProxy(RareviZudiriMatchDataProxy.NAME)!;
}
