using Engine;
using KVX;

/// <summary>
/// Passes all broadcasts on to one window. Only the window that was opened last gets the back key, but not the second half of a double
/// press: that would close what the first half has brought before the player has seen it.
/// </summary>
public sealed partial class WinTool
{
    private const double SecondPress = 0.5;

    private static readonly PerWorld<State> windows = new(() => new State());

    private object? window;
    private SystemEvent? handler;
    private double openedAt;

    /// <summary>Hears a broadcast.</summary>
    /// <returns>Whether the window closes, where the action is the back key. For other broadcasts the result is ignored.</returns>
    public delegate bool SystemEvent(int action, object? obj);

    /// <summary>Switches the back key off for all windows, as while a guide leads the player.</summary>
    public static bool enableEsc { set => windows.Value.AnswersBack = value; }

    /// <summary>
    /// Whether a loading screen or the cover of a won level hides all windows. None gets the back key then, also none that opens below it.
    /// </summary>
    public static bool AreHidden
    {
        get => windows.Value.AreHidden;
        set => windows.Value.AreHidden = value;
    }

    /// <summary>Switches the back key off for this window.</summary>
    public bool DisableEsc { private get; set; }

    /// <summary>Whether the window only tells the player something, and leaves the back key to the one below it.</summary>
    public bool IsNotice { private get; set; }

    private static double Now => World.Current.Time.Watched;

    /// <summary>Whether no other window lies over this one.</summary>
    // The stack of names can't tell windows of one class apart, of which the lower may have closed first.
    public bool IsOnTop => windows.Value.Open.FindLast(tool => !tool.IsNotice) == this;

    private bool IsUnseen => openedAt >= windows.Value.LastBack && Now - windows.Value.LastBack < SecondPress;

    private bool TakesBack => !DisableEsc && !AreHidden && windows.Value.AnswersBack && IsOnTop && !IsUnseen;

    public void Register(object window, SystemEvent? handler)
    {
        // It broadcasts the back key.
        _ = VantorFunction.Instance;
        this.window = window;
        this.handler = handler;
        openedAt = Now;
        VantorFunction.Windows.Push(window);
        windows.Value.Open.Add(this);
        Broadcast.Register(OnSysMessage);
    }

    /// <summary>
    /// Gives the back key to a window that has come to the front again, or shows something new. One that doesn't take the key
    /// is left alone.
    /// </summary>
    public static void Raise(object window)
    {
        if (windows.Value.Open.Find(tool => tool.window == window) is not { } raised)
            return;

        // The last to hear a broadcast has to be on top: those after it would take the same key for theirs once it has closed.
        raised.Release(window);
        raised.Register(window, raised.handler);
    }

    public void Release(object window)
    {
        Broadcast.Remove(OnSysMessage);
        LeaveStack(window);
        this.window = null;
    }

    /// <summary>Passes a broadcast on to the window, the back key only while nothing lies over it.</summary>
    public void OnSysMessage(MsgEvent message)
    {
        if (window is not { } asked)
            return;

        if (message.what != (int)Broadcast.Action.Input_Escape)
        {
            handler?.Invoke(message.what, message.obj);
        }
        else if (TakesBack)
        {
            windows.Value.LastBack = Now;
            if (handler?.Invoke(message.what, message.obj) != false)
                LeaveStack(asked);
        }
    }

    // Once only, or the end of a window would take a like one off the stack that is still open.
    private void LeaveStack(object closed)
    {
        if (windows.Value.Open.Remove(this))
            VantorFunction.Windows.Remove(closed);
    }

    private sealed class State
    {
        public bool AnswersBack { get; set; } = true;

        public bool AreHidden { get; set; }

        /// <summary>When a window last got the back key.</summary>
        public double LastBack { get; set; } = double.NegativeInfinity;

        public List<WinTool> Open { get; } = [];
    }
}
