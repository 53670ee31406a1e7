using System.Text.RegularExpressions;

namespace Desktop;

/// <summary>Tells which library keeps the game from running, and whether the game brings it along.</summary>
internal readonly partial record struct MissingLibrary(string Name, bool IsOfSystem)
{
    /// <summary>Null for a failure that has another reason.</summary>
    public static MissingLibrary? Behind(Exception? failure)
    {
        for (; failure != null; failure = failure.InnerException)
        {
            if (IsMeant(failure))
                return In(failure.Message);
        }

        return null;
    }

    /// <summary>A library that was cut off is no library for Windows. Other systems don't find it.</summary>
    public static bool IsMeant(Exception failure) => failure is DllNotFoundException or BadImageFormatException;

    /// <summary>The system's loader first names what a library of the game needs. Those of Linux have a number at the end.</summary>
    internal static MissingLibrary In(string message) =>
        OfSystem().Match(message) is { Success: true } needed ? new(needed.Groups[1].Value, IsOfSystem: true)
        : Quoted().Match(message) is { Success: true } own ? new(own.Groups[1].Value, IsOfSystem: false)
        : new(message, IsOfSystem: false);

    [GeneratedRegex(@"^(?:\S*/)?(lib[^/:\s]+\.so\.[0-9.]+): ", RegexOptions.Multiline)]
    private static partial Regex OfSystem();

    [GeneratedRegex("'([^']+)'")]
    private static partial Regex Quoted();
}
