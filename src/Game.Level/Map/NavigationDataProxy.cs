using QVFW;

namespace LevelScene;

/// <summary>Remembers through which pages the player came, so that the way back leads through them again.</summary>
public class NavigationData
{
    public Stack<string> formsStack = [];
}

public sealed class NavigationDataProxy() : BaseDataProxy(NAME, new NavigationData())
{
    public new const string NAME = nameof(NavigationDataProxy);

    public int Count => Forms.Count;

    private Stack<string> Forms => ((NavigationData)Data!).formsStack;

    public void PushForm(string formName) => Forms.Push(formName);

    public string PopForm() => Forms.TryPop(out string? top) ? top : "";
}
