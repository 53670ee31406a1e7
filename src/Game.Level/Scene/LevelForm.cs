using QVFW;

namespace LevelScene;

/// <summary>A screen of the level game.</summary>
public abstract class LevelForm : PageForm;

/// <summary>The mediator of such a screen, registered under its class name.</summary>
public abstract class LevelMediator<TForm>(string name, TForm form) : BaseMediator(name, form) where TForm : LevelForm
{
    protected TForm Form => form;
}
