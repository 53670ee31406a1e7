namespace Dialog3D;

/// <summary>Refreshes many countdowns with one clock, once a second.</summary>
public sealed class ActionTimerTool : TimerTool
{
    private readonly List<ActionSturct> mActionList = [];

    /// <summary>Takes the place of an earlier callback of the same key.</summary>
    /// <param name="update">Calls it at once, too.</param>
    public void Add(string key, Action? callback, bool update = false)
    {
        int known = mActionList.FindIndex(entry => entry.type == key);
        if (known >= 0)
            mActionList[known] = new ActionSturct(key, callback);
        else
            mActionList.Add(new ActionSturct(key, callback));

        if (update)
            callback?.Invoke();
    }

    public void Remove(string key)
    {
        int known = mActionList.FindIndex(entry => entry.type == key);
        if (known >= 0)
            mActionList.RemoveAt(known);
    }

    public void Clear() => mActionList.Clear();

    public void InitTimeText()
    {
        // By place, as callbacks may add others.
        for (int i = 0; i < mActionList.Count; i++)
            mActionList[i].callback?.Invoke();
    }

    protected override void UpdateTime() => InitTimeText();

    protected override void OnPausePassed(int passedTime) => InitTimeText();

    private readonly record struct ActionSturct(string type, Action? callback);
}
