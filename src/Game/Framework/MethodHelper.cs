using System.Reflection;
using Engine;
using Modules;

namespace QVFW;

/// <summary>Calls what a table names: a class and a method of the game.</summary>
public static class MethodHelper
{
    private const BindingFlags Public = BindingFlags.Public | BindingFlags.Static | BindingFlags.Instance | BindingFlags.FlattenHierarchy;

    static MethodHelper() => GameModule.LoadAll();

    public static Type? GetClassMethod(string className) => TypeNames.Find(className);

    /// <summary>An instance method runs on a new object.</summary>
    public static void RunClassFunctionMethod(string className, string methodName, object?[] parameters)
    {
        var type = GetClassMethod(className) ?? throw new MissingMemberException($"类{className}不存在");
        var method = Array.Find(type.GetMethods(Public), m => m.Name == methodName && m.GetParameters().Length == parameters.Length)
            ?? throw new MissingMemberException($"方法{methodName}不存在");
        object? target = method.IsStatic ? null : Activator.CreateInstance(type);
        method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, parameters, null);
    }
}
