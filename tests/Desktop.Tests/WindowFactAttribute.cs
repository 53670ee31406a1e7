namespace Desktop.Tests;

/// <summary>A test that works a real window on a virtual X11 screen.</summary>
public sealed class WindowFactAttribute : FactAttribute
{
    public WindowFactAttribute() => Skip = Missing;

    /// <summary>Why this machine can't run such tests.</summary>
    internal static string? Missing => OperatingSystem.IsLinux() ? null : "It needs an X11 screen, which only Linux has";
}

/// <summary>The same with a table of cases.</summary>
public sealed class WindowTheoryAttribute : TheoryAttribute
{
    public WindowTheoryAttribute() => Skip = WindowFactAttribute.Missing;
}
