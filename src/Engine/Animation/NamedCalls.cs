using System.Reflection;

namespace Engine;

/// <summary>Calls operations by the names that animations, controls and messages hold.</summary>
public static class NamedCalls
{
    private const BindingFlags Unwrapped = BindingFlags.DoNotWrapExceptions;

    private static readonly Dictionary<(Type, string), MethodInfo?> known = [];

    /// <summary>
    /// Calls a public operation on the nearest component that has it: on the object, then on its ancestors. It may take a
    /// whole number. False when there is none.
    /// </summary>
    public static bool CallUp(this SceneObject from, string operation, int value = 0)
    {
        for (var at = from; at != null; at = at.Parent)
        {
            foreach (var component in at.ComponentList)
            {
                if (component.IsDestroyed || Find(component.GetType(), operation) is not { } method)
                    continue;

                object[]? values = method.GetParameters().Length == 0 ? null : [value];
                component.Guard((method, values), static (c, call) => call.method.Invoke(c, Unwrapped, null, call.values, null));
                return true;
            }
        }

        return false;
    }

    private static MethodInfo? Find(Type type, string operation)
    {
        lock (known)
        {
            if (known.TryGetValue((type, operation), out var found))
                return found;

            return known[(type, operation)] = Search(type, operation);
        }
    }

    private static MethodInfo? Search(Type type, string operation) => type.GetMethods().FirstOrDefault(m => m.Name == operation
        && m.DeclaringType != typeof(Component) && m.DeclaringType != typeof(object) && IsCallable(m.GetParameters()));

    private static bool IsCallable(ParameterInfo[] parameters) =>
        parameters.Length == 0 || parameters.Length == 1 && parameters[0].ParameterType == typeof(int);
}
