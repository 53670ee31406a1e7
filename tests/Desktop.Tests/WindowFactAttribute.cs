namespace Desktop.Tests;

/// <summary>A test that works a real window on a virtual X11 screen.</summary>
public sealed class WindowFactAttribute : FactAttribute
{
    public WindowFactAttribute()
    {
        if (!OperatingSystem.IsLinux())
            Skip = "It needs an X11 screen, which only Linux has";
    }
}
