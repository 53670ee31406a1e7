using System.Reflection;

namespace Engine;

/// <summary>Types by the names that content, tables and messages use. The engine's own need no namespace.</summary>
/// <remarks>Types are looked up one by one: the games have thousands, and loading all of them would slow down the start.</remarks>
public static class TypeNames
{
    private static readonly Assembly engine = typeof(TypeNames).Assembly;
    private static readonly List<Assembly> assemblies = [engine];
    private static readonly Dictionary<string, Type> types = new()
    {
        ["List"] = typeof(ListView),
        ["Grid"] = typeof(GridView),
        ["Scroll"] = typeof(ScrollView),
    };

    public static void Add(Assembly assembly)
    {
        lock (types)
            if (!assemblies.Contains(assembly))
                assemblies.Add(assembly);
    }

    public static Type? Find(string name)
    {
        if (name.Length == 0)
            return null;

        lock (types)
        {
            if (types.TryGetValue(name, out var known))
                return known;

            var found = engine.GetType($"{nameof(Engine)}.{name}") is { IsPublic: true } own ? own : null;
            for (int i = 0; found == null && i < assemblies.Count; i++)
                found = FindIn(assemblies[i], name);
            if (found != null)
                types[name] = found;

            return found;
        }
    }

    /// <summary>A nested type has a point between its name and that of the outer one.</summary>
    private static Type? FindIn(Assembly assembly, string name)
    {
        if (assembly.GetType(name) is { } type)
            return type;

        int cut = name.LastIndexOf('.');
        return cut < 1
            ? null
            : FindIn(assembly, name[..cut])?.GetNestedType(name[(cut + 1)..], BindingFlags.Public | BindingFlags.NonPublic);
    }
}
