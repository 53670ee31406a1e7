using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace QVFW;

/// <summary>
/// Finds what is valid JSON and still can't be used: nothing where the record's type promises something, a time stamp that is
/// none, a list with fewer places than it is made with.
/// </summary>
public static class RecordCheck
{
    private static readonly ConcurrentDictionary<Type, Member[]> members = [];

    /// <summary>Gives each such member its default, and returns the name of the first; null for a sound record.</summary>
    public static string? Mend(object? record)
    {
        string? first = null;
        if (record is IDictionary or IList)
        {
            foreach (object? item in (record as IDictionary)?.Values ?? (ICollection)record)
                first = Mend(item) ?? first;

            return first;
        }

        if (record == null)
            return null;

        foreach (var member in members.GetOrAdd(record.GetType(), MembersOf))
        {
            string? fault = member.Mend(record);
            first ??= fault;
        }

        return first;
    }

    /// <summary>Whether a text has none of the record's fields, and so was never written from one.</summary>
    public static bool IsForeign(string text, Type type) =>
        type.GetFields(BindingFlags.Public | BindingFlags.Instance) is { Length: > 0 } fields
            && !Array.Exists(fields, field => text.Contains($"\"{field.Name}\"", StringComparison.Ordinal));

    private static Member[] MembersOf(Type type)
    {
        if (!type.IsClass || type.Namespace is "System" or nameof(Engine) || type.GetConstructor(Type.EmptyTypes) == null)
            return [];

        var nullability = new NullabilityInfoContext();
        object fresh = Activator.CreateInstance(type)!;
        return
        [
            .. from field in StoredFieldsOf(type)
               where !field.FieldType.IsValueType && !field.IsInitOnly && !field.IsDefined(typeof(NonSerializedAttribute))
               select new Member(field, nullability.Create(field), field.GetValue(fresh)),
        ];
    }

    /// <summary>The public fields, and those behind public properties.</summary>
    private static IEnumerable<FieldInfo> StoredFieldsOf(Type type) => type.GetFields(BindingFlags.Public | BindingFlags.Instance).Concat(
        type.GetProperties().Where(property => property.SetMethod is { IsPublic: true })
            .Select(property => type.GetField($"<{property.Name}>k__BackingField", BindingFlags.NonPublic | BindingFlags.Instance))
            .OfType<FieldInfo>());

    private sealed class Member(FieldInfo field, NullabilityInfo declared, object? initial)
    {
        private readonly bool isNeeded = initial != null && declared.ReadState == NullabilityState.NotNull;
        private readonly bool isStamp = field.Name.EndsWith("stamp", StringComparison.OrdinalIgnoreCase);
        private readonly int places = (initial as IList)?.Count ?? 0;

        // An item of a type parameter, as in the lists of rows, counts as nullable for the compiler only.
        private readonly bool needsItems = field.DeclaringType!.IsGenericType
            || (declared.ElementType ?? declared.GenericTypeArguments.LastOrDefault())?.ReadState == NullabilityState.NotNull;

        public string? Mend(object owner)
        {
            object? value = field.GetValue(owner);
            if (IsUsable(value))
                return RecordCheck.Mend(value);

            field.SetValue(owner, field.GetValue(Activator.CreateInstance(owner.GetType())));
            return field.Name;
        }

        private bool IsUsable(object? value) => value switch
        {
            null => !isNeeded,
            string text => !isStamp || text.Length == 0 || long.TryParse(text, out _),
            Array array when array.Length < places => false,
            IList list => !needsItems || !list.Contains(null),
            IDictionary pairs => !needsItems || pairs.Values.Cast<object?>().All(item => item != null),
            _ => true,
        };
    }
}
