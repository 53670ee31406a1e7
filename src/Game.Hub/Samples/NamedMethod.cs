using System.Reflection;
using System.Runtime.CompilerServices;

namespace Gallery;

/// <summary>A method that a sample or a test names. What an extension adds to a class counts as the class's own.</summary>
public sealed class NamedMethod
{
    private const BindingFlags Public = BindingFlags.Public | BindingFlags.Static | BindingFlags.Instance | BindingFlags.FlattenHierarchy;

    private readonly MethodInfo method;
    private readonly bool isExtension;

    private NamedMethod(MethodInfo method, bool isExtension)
    {
        this.method = method;
        this.isExtension = isExtension;
        Parameters = isExtension ? method.GetParameters()[1..] : method.GetParameters();
    }

    public ParameterInfo[] Parameters { get; }

    public Type ReturnType => method.ReturnType;

    public bool NeedsObject => isExtension || !method.IsStatic;

    /// <summary>The public methods of a class that have a name. Extensions are found in the assembly of the class.</summary>
    public static IEnumerable<NamedMethod> Of(Type type, string name)
    {
        var own = type.GetMethods(Public).Where(method => method.Name == name);
        var added = type.Assembly.GetTypes().Where(IsExtension).SelectMany(other => other.GetMethods(Public))
            .Where(method => method.Name == name && IsExtension(method) && method.GetParameters()[0].ParameterType == type);
        return own.Select(method => new NamedMethod(method, isExtension: false))
            .Concat(added.Select(method => new NamedMethod(method, isExtension: true)));
    }

    /// <param name="instance">The object that has the method; null for a static one.</param>
    public object? Call(object? instance, params object?[] values) =>
        isExtension ? method.Invoke(null, [instance, .. values]) : method.Invoke(instance, values);

    private static bool IsExtension(MemberInfo member) => member.IsDefined(typeof(ExtensionAttribute), inherit: false);
}
