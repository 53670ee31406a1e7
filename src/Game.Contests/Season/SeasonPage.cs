using QVFW;

namespace ShopCompetitionScene;

/// <summary>A screen of the season that stands on the stack of popups.</summary>
public abstract class SeasonPage : PageForm
{
    protected void Close() => CloseUIForm();
}

/// <summary>The mediator of a season's screen, registered under its class name.</summary>
public abstract class SeasonMediator<TForm>(string name, TForm form) : BaseMediator(name, form) where TForm : BaseUIForm
{
    protected TForm Form => form;

    protected static ShopCompetitionDataProxy Season => SeasonProxies.Season;
}
