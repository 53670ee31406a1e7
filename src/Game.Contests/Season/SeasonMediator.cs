using QVFW;

namespace ShopCompetitionScene;

/// <summary>The mediator of a season's screen, registered under its class name.</summary>
public abstract class SeasonMediator<TForm>(string name, TForm form) : BaseMediator(name, form) where TForm : BaseUIForm
{
    protected TForm Form => form;

    protected static ShopCompetitionDataProxy Season => SeasonProxies.Season;
}
