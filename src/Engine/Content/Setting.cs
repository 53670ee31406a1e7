using System.Reflection;

namespace Engine;

/// <summary>A public property or field of a component that content files set and copies take over.</summary>
public sealed class Setting(MemberInfo member)
{
    private readonly PropertyInfo? asProperty = member as PropertyInfo;
    private readonly FieldInfo? asField = member as FieldInfo;

    public string Name => member.Name;

    public Type Type => asProperty?.PropertyType ?? asField!.FieldType;

    /// <summary>Whether it may stay without a value.</summary>
    public bool IsOptional => asProperty != null
        ? new NullabilityInfoContext().Create(asProperty).WriteState != NullabilityState.NotNull
        : new NullabilityInfoContext().Create(asField!).WriteState != NullabilityState.NotNull;

    public object? Get(object owner) => asProperty != null ? asProperty.GetValue(owner) : asField!.GetValue(owner);

    public void Set(object owner, object? value)
    {
        if (asProperty != null)
            asProperty.SetValue(owner, value);
        else
            asField!.SetValue(owner, value);
    }

    private static readonly Dictionary<Type, Setting[]> cache = [];

    public static Setting[] Of(Type type)
    {
        lock (cache)
        {
            if (cache.TryGetValue(type, out var found))
                return found;

            const BindingFlags flags = BindingFlags.Instance | BindingFlags.Public;
            var properties = type.GetProperties(flags).Where(p =>
                p.GetMethod is { IsPublic: true } && p.SetMethod is { IsPublic: true } && p.GetIndexParameters().Length == 0);
            var fields = type.GetFields(flags).Where(f => !f.IsInitOnly);
            return cache[type] = [.. properties.Concat<MemberInfo>(fields)
                .Where(m => !m.IsDefined(typeof(NotASettingAttribute)))
                .Select(m => new Setting(m))
                .Where(s => !typeof(Delegate).IsAssignableFrom(s.Type))];
        }
    }

    /// <summary>By name; letter case doesn't matter, so that content can write <c>fontSize</c>.</summary>
    public static Setting? Find(Type type, string name)
    {
        Setting? close = null;
        foreach (var setting in Of(type))
        {
            if (setting.Name == name)
                return setting;

            if (setting.Name.Equals(name, StringComparison.OrdinalIgnoreCase))
                close ??= setting;
        }

        return close;
    }
}

/// <summary>A public member that is state, not a setting: content can't set it and copies don't take it over.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class NotASettingAttribute : Attribute;
