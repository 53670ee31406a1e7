/// <summary>The names of the popups that are open over the level, in the order of their opening.</summary>
public sealed class DialogStackTool
{
    private readonly List<string> dialogList = [];

    public void Add(string name) => dialogList.Add(name);

    /// <summary>Removes a popup's name, and returns how many names are left.</summary>
    public int Remove(string name)
    {
        dialogList.Remove(name);
        return dialogList.Count;
    }

    public int GetCount() => dialogList.Count;

    public void Clear() => dialogList.Clear();
}
