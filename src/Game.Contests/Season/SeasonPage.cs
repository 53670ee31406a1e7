using QVFW;

namespace ShopCompetitionScene;

/// <summary>A screen of the season that stands on the stack of popups.</summary>
public abstract class SeasonPage : PageForm
{
    protected void Close() => CloseUIForm();
}
