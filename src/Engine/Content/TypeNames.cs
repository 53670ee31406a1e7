using System.Reflection;

namespace Engine;

/// <summary>Types by the names that content, tables and messages use. The engine's own need no namespace.</summary>
public static class TypeNames
{
    private static readonly Dictionary<string, Type> types = [];
    private static readonly HashSet<Assembly> known = [];

    static TypeNames()
    {
        Add(typeof(TypeNames).Assembly);
        Add("List", typeof(ListView));
        Add("Grid", typeof(GridView));
        Add("Scroll", typeof(ScrollView));
    }

    /// <summary>Gives a type one more name for content files.</summary>
    public static void Add(string name, Type type)
    {
        lock (types) types[name] = type;
    }

    public static void Add(Assembly assembly)
    {
        lock (types)
        {
            if (!known.Add(assembly)) return;
            foreach (var type in assembly.GetTypes())
            {
                if (type.FullName is not { } name || name.StartsWith('<')) continue;
                types.TryAdd(name.Replace('+', '.'), type);
                if (assembly == typeof(TypeNames).Assembly && type.IsPublic) types.TryAdd(type.Name, type);
            }
        }
    }

    public static Type? Find(string name)
    {
        lock (types) return types.GetValueOrDefault(name);
    }
}
