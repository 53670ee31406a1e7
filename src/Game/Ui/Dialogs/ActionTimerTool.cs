namespace Dialog3D;

/// <summary>Refreshes many countdowns with one clock, once a second.</summary>
public sealed class ActionTimerTool : TimerTool
{
    private readonly List<ActionSturct> actions = [];

    /// <summary>Takes the place of an earlier callback of the same key.</summary>
    /// <param name="update">Calls it at once, too.</param>
    public void Add(string key, Action? callback, bool update = false)
    {
        int known = actions.FindIndex(entry => entry.type == key);
        if (known >= 0)
            actions[known] = new ActionSturct(key, callback);
        else
            actions.Add(new ActionSturct(key, callback));

        if (update)
            callback?.Invoke();
    }

    public void Remove(string key)
    {
        int known = actions.FindIndex(entry => entry.type == key);
        if (known >= 0)
            actions.RemoveAt(known);
    }

    public void Clear() => actions.Clear();

    public void InitTimeText()
    {
        // By place, as callbacks may add others.
        for (int i = 0; i < actions.Count; i++)
            actions[i].callback?.Invoke();
    }

    protected override void UpdateTime() => InitTimeText();

    protected override void OnPausePassed(int passedTime) => InitTimeText();

    private readonly record struct ActionSturct(string type, Action? callback);
}
