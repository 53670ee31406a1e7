using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>
/// Input methods of X11 write in the letters of the player's locale. SDL takes them for UTF-8, and ends the program where they are none, or
/// where the locale is missing on this machine. So there SDL starts in another locale, the same language's if possible.
/// </summary>
internal static partial class Utf8Locale
{
    private const string Variable = "LC_ALL";
    private const int AllCategories = 0x1fbf, NameOfLetters = 14;

    /// <summary>The locale's name; empty for the player's own, and null where the machine has none with UTF-8.</summary>
    public static string? Name { get; } = OperatingSystem.IsLinux() ? Choose() : "";

    public static bool IsThere => Name != null;

    /// <summary>Calls something that asks the environment for the locale.</summary>
    public static T Call<T>(Func<T> start)
    {
        if (string.IsNullOrEmpty(Name))
            return start();

        string own = Environment.GetEnvironmentVariable(Variable) ?? "";
        SetVariable(Variable, Name, replaces: 1);
        var result = start();

        // Empty counts as unset. Other threads may be reading the environment, in which nothing may move.
        SetVariable(Variable, own, replaces: 1);
        return result;
    }

    private static string? Choose()
    {
        string own = ((string[])[Variable, "LC_CTYPE", "LANG"]).Select(Environment.GetEnvironmentVariable)
            .FirstOrDefault(value => !string.IsNullOrEmpty(value)) ?? "";
        string language = own.Split('.', '@')[0];
        return ((string[])["", language + ".UTF-8", "C.UTF-8", "en_US.UTF-8"]).FirstOrDefault(HasUtf8);
    }

    private static bool HasUtf8(string name)
    {
        nint locale = NewLocale(AllCategories, name, 0);
        if (locale == 0)
            return false;

        string? letters = Marshal.PtrToStringUTF8(GetInfo(NameOfLetters, locale));
        FreeLocale(locale);
        return letters == "UTF-8";
    }

    [LibraryImport("libc", EntryPoint = "newlocale", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint NewLocale(int categories, string name, nint basis);

    [LibraryImport("libc", EntryPoint = "freelocale")]
    private static partial void FreeLocale(nint locale);

    [LibraryImport("libc", EntryPoint = "nl_langinfo_l")]
    private static partial nint GetInfo(int what, nint locale);

    // .NET changes only its own copy of the environment.
    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int replaces);
}
