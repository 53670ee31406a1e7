/*
 * Loads each Game.*.Tests.dll beside the program, in ordinal order of path, and creates every
 * concrete subclass of T, which needs a public parameterless constructor.
 */
using System.Reflection;

namespace Game.Tests;

/// <summary>Finds what the features' tests contribute to the journey.</summary>
internal static class Finder
{
    public static T[] All<T>() =>
    [
        .. from file in Directory.GetFiles(AppContext.BaseDirectory, "Game.*.Tests.dll").Order(StringComparer.Ordinal)
        from type in Assembly.Load(Path.GetFileNameWithoutExtension(file)).GetTypes()
        where type.IsSubclassOf(typeof(T)) && !type.IsAbstract
        select (T)Activator.CreateInstance(type)!,
    ];
}
