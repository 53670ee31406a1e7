using System.Reflection;

namespace KVX;

/// <summary>Finds the game's classes by the full names that tables, templates and messages write.</summary>
public static class TypeRegistry
{
    private static Assembly[] assemblies = [typeof(TypeRegistry).Assembly];

    /// <summary>Makes the classes of another assembly known; the game's own come first.</summary>
    public static void Add(Assembly assembly)
    {
        if (!assemblies.Contains(assembly))
        {
            assemblies = [.. assemblies, assembly];
        }
    }

    public static Type? Find(string fullName)
    {
        foreach (var assembly in assemblies)
        {
            if (assembly.GetType(fullName) is { } type)
            {
                return type;
            }
        }
        return null;
    }
}
