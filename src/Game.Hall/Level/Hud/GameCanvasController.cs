using KVX;

/// <summary>The names of the popups that are open over the level, in the order of their opening.</summary>
public sealed class DialogStackTool
{
    private readonly List<string> dialogList = [];

    public void Add(string name) => dialogList.Add(name);

    /// <summary>Answers how many are left.</summary>
    public int Remove(string name)
    {
        dialogList.Remove(name);
        return dialogList.Count;
    }

    public int GetCount() => dialogList.Count;
}

namespace GameScene
{
    /// <summary>The interface over a level.</summary>
    public sealed class GameCanvasController : SingletonMonoScene<GameCanvasController>
    {
        /// <summary>While it holds a name, the back key belongs to that popup and not to the level.</summary>
        public DialogStackTool dialogTool { get; } = new();

        public void AddDialog(string dialogName) => dialogTool.Add(dialogName);

        public void RemoveDialog(string dialogName) => dialogTool.Remove(dialogName);

        protected override void Destroyed() => HelpDataSource.CurrentIndex = 0;
    }
}
