using Engine;

namespace Review;

/// <summary>A page of the popup. Answers of the server may arrive after the popup has closed; they still change the saves.</summary>
public abstract class FriendPage : Component
{
    protected static ResqusetTool Server => ResqusetTool.Instance;

    /// <summary>Called when the page's tab is chosen.</summary>
    public abstract void Open();

    /// <summary>Called at each full hour while the page is open.</summary>
    public virtual void BeginHour() { }

    /// <summary>Ends a search or a selection, as its back button does. False when there is none.</summary>
    internal bool GoBack()
    {
        if (Object.Find("deleteButtonPanel") is not { ActiveSelf: true } panel)
            return false;

        panel.Need<Button>("backButton").Click();
        return true;
    }

    protected void ShowToast(string text) => this.Alive()?.Object.GetAbove<FriendDialog>()!.ShowToast(text);

    /// <summary>Lets a button say before the tap that it has nothing more to do today. A tap still tells the limit.</summary>
    /// <param name="path">The button's place below the page.</param>
    protected void ShowDeed(string path, bool isOver, string deed, string tomorrow)
    {
        Object.Need<Button>(path).LooksOff = isOver;
        Object.Write($"{path}/label", isOver ? tomorrow : deed);
    }

    protected void Bind(string path, Action action) => Object.Need<Button>(path).Clicked.Add(action);

    /// <summary>Switches between the page's usual buttons and those of a search or a selection.</summary>
    protected void ShowBackButtons(bool isShown)
    {
        Object.Need("buttonPanel").ActiveSelf = !isShown;
        Object.Need("deleteButtonPanel").ActiveSelf = isShown;
    }
}
