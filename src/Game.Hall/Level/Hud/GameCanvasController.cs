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
        private static readonly Engine.PerWorld<(Action? Enter, Action? Exist)> handlers = new(() => default);

        /// <summary>The player enters a level.</summary>
        public static event Action? OnEnterGameEventHandler
        {
            add => handlers.Value = (handlers.Value.Enter + value, handlers.Value.Exist);
            remove => handlers.Value = (handlers.Value.Enter - value, handlers.Value.Exist);
        }

        /// <summary>The player leaves it.</summary>
        public static event Action? OnExistGameEventHandler
        {
            add => handlers.Value = (handlers.Value.Enter, handlers.Value.Exist + value);
            remove => handlers.Value = (handlers.Value.Enter, handlers.Value.Exist - value);
        }

        /// <summary>While it holds a name, the back key belongs to that popup and not to the level.</summary>
        public DialogStackTool dialogTool { get; } = new();

        public void AddDialog(string dialogName) => dialogTool.Add(dialogName);

        public void RemoveDialog(string dialogName) => dialogTool.Remove(dialogName);

        protected override void Started() => handlers.Value.Enter?.Invoke();

        protected override void Destroyed()
        {
            HelpDataSource.CurrentIndex = 0;
            handlers.Value.Exist?.Invoke();
        }
    }
}
