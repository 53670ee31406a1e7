using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;
using Engine;
using JetBrains.Annotations;

namespace Game.Tests.Content;

/// <summary>
/// Much is there for those who build on the game, though the game never uses it itself. [PublicAPI] marks it and all that only this
/// needs, so that a reader may pass over it, and code that has died is found. A marked class needs no marks inside. This reads the
/// compiled assemblies. What content, tools and the program name counts as used.
/// </summary>
public sealed partial class PublicApiTests
{
    private static readonly Lazy<Uses> allCode = new(() => new Uses());

    [Fact]
    public void WhatTheGameNeverUsesIsMarked() => AssertNone(
        "has no use that the game needs: remove it, or mark it with [PublicAPI]",
        allCode.Value.Written.Where(member => !IsMarked(member) && !allCode.Value.IsAlive(member)));

    [Fact]
    public void WhatTheGameUsesIsNotMarked() => AssertNone(
        "is used here: take the mark [PublicAPI] away",
        allCode.Value.Written.Where(member => member is MethodInfo && IsMarked(member) && allCode.Value.IsAlive(member)));

    private static void AssertNone(string fault, IEnumerable<MemberInfo> members)
    {
        string all = string.Join('\n', members.Select(member => $"{Uses.KeyOf(member)} {fault}").Distinct().Order());
        Assert.True(all.Length == 0, all);
    }

    private static bool IsMarked(MemberInfo? member) =>
        member != null && (member.IsDefined(typeof(PublicAPIAttribute), inherit: false) || IsMarked(member.DeclaringType));

    /// <summary>A name, or several with points or colons between them, as a class and its method.</summary>
    [GeneratedRegex(@"[A-Za-z_][\w.:]*")]
    private static partial Regex Name();

    /// <summary>What a button or a moment of a timeline calls, perhaps with a number: "OnClick", "2.6: Shut; 2.72: Look 1".</summary>
    [GeneratedRegex("(?<=\"|: )[A-Za-z_]\\w*(?=( -?\\d+)?[\";])")]
    private static partial Regex Operation();

    [GeneratedRegex(@"[A-Za-z_]\w*")]
    private static partial Regex Word();

    [GeneratedRegex(@"(?<=\.)[A-Za-z_]\w+")]
    private static partial Regex Member();

    private sealed class Uses
    {
        private const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance
            | BindingFlags.DeclaredOnly;

        private static readonly char[] ends = ['.', ':'];

        private readonly HashSet<string> names = [];
        private readonly HashSet<string> words = [];
        private readonly HashSet<string> operations = [];
        private readonly HashSet<string> members = [];
        private readonly HashSet<string> alive = [];
        private readonly Dictionary<string, HashSet<string>> uses = [];

        public Uses()
        {
            string content = TableSet.FindContent();
            Note(FilesIn(content, "*.json").Concat(FilesIn(content, "*.xml")), (Name(), names), (Operation(), operations));
            foreach (string folder in new[] { "tools", "src/Desktop" })
                Note(FilesIn(Path.Combine(content, "..", folder), "*.cs"), (Word(), words), (Member(), members));

            var types = FilesIn(AppContext.BaseDirectory, "*.dll").Select(file => Path.GetFileNameWithoutExtension(file))
                .Where(IsOurs).SelectMany(name => Assembly.Load(name).GetTypes()).ToList();
            foreach (var type in types)
                Read(type);

            Written = [.. types.Where(IsWritten).SelectMany(ListWritten)];
            Follow(types.Where(IsCalledByName).Select(KeyOf));
            Follow(types.SelectMany(type => type.GetMethods(Own)).Where(IsCalledByName).Select(KeyOf));
        }

        /// <summary>The game's types, and their methods that can only run when somebody calls them.</summary>
        public List<MemberInfo> Written { get; }

        public bool IsAlive(MemberInfo member) => alive.Contains(KeyOf(member));

        /// <summary>Methods of a type that share name and number of parameters count as one.</summary>
        public static string KeyOf(MemberInfo member) => member switch
        {
            Type { IsConstructedGenericType: true } type => KeyOf(type.GetGenericTypeDefinition()),
            Type type => type.FullName ?? type.Name,
            MethodBase method => $"{KeyOf(method.DeclaringType!)}.{method.Name}({method.GetParameters().Length})",
            _ => KeyOf(member.DeclaringType!),
        };

        private static bool IsOurs(string name) =>
            name == "Game" || name == "LocalServer" || (name.StartsWith("Game.", StringComparison.Ordinal) && name != "Game.Testing");

        private static string[] FilesIn(string folder, string pattern) => Directory.GetFiles(folder, pattern, SearchOption.AllDirectories);

        private static void Note(IEnumerable<string> files, params (Regex Pattern, HashSet<string> Found)[] kinds)
        {
            foreach (string text in files.Select(File.ReadAllText))
            {
                foreach (var (pattern, found) in kinds)
                {
                    foreach (var word in pattern.EnumerateMatches(text))
                    {
                        string name = text.Substring(word.Index, word.Length);
                        found.Add(name);
                        for (int cut = name.LastIndexOfAny(ends); cut > 0; cut = name.LastIndexOfAny(ends, cut - 1))
                            found.Add(name[..cut]);
                    }
                }
            }
        }

        private void Follow(IEnumerable<string> begin)
        {
            var open = new Stack<string>(begin);
            while (open.TryPop(out string? member))
            {
                if (!alive.Add(member) || !uses.TryGetValue(member, out var used))
                    continue;

                foreach (string other in used)
                    open.Push(other);
            }
        }

        private void Read(Type type)
        {
            string key = KeyOf(type);
            NoteUse(key, type.BaseType);
            NoteUse(key, type.DeclaringType);
            foreach (var other in type.GetInterfaces().Concat(type.GetFields(Own).Select(field => field.FieldType)))
                NoteUse(key, other);

            foreach (var method in type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own)))
            {
                if (!NeedsCaller(method))
                    NoteUse(key, method);

                ReadCode(method, KeyOf(method));
            }
        }

        private void ReadCode(MethodBase method, string key)
        {
            NoteUse(key, method.DeclaringType);
            foreach (var parameter in method.GetParameters())
                NoteUse(key, parameter.ParameterType);
            if (method is MethodInfo { ReturnType: var result })
                NoteUse(key, result);
            if (method.GetMethodBody() is not { } body)
                return;

            foreach (var local in body.LocalVariables)
                NoteUse(key, local.LocalType);

            var typeArguments = method.DeclaringType!.GetGenericArguments();
            var ownArguments = method.IsGenericMethod ? method.GetGenericArguments() : [];
            string text = "";
            foreach (var (kind, token) in ByteCode.TokensIn(body.GetILAsByteArray()!))
            {
                if (kind == OperandType.InlineString)
                {
                    NoteText(text);
                    text = method.Module.ResolveString(token);
                    continue;
                }

                var used = method.Module.ResolveMember(token, typeArguments, ownArguments)!;
                NoteUse(key, used);
                if (used.DeclaringType?.Name != nameof(Log))
                    NoteText(text);

                text = "";
            }
        }

        private void NoteText(string text)
        {
            if (Name().Match(text) is not { Success: true } name || name.Length != text.Length)
                return;

            names.Add(text);
            words.Add(text);
            operations.Add(text);
        }

        private void NoteUse(string user, MemberInfo? used)
        {
            if (used == null)
                return;

            if (used is Type { HasElementType: true } many)
            {
                NoteUse(user, many.GetElementType());
                return;
            }

            if (!uses.TryGetValue(user, out var all))
                uses[user] = all = [];

            all.Add(KeyOf(used));
            foreach (var part in used is Type type ? type.GetGenericArguments() : used is MethodInfo method ? method.GetGenericArguments() : [])
            {
                if (!part.IsGenericParameter)
                    NoteUse(user, part);
            }

            if (used is not Type)
                NoteUse(user, used.DeclaringType);
        }

        private static bool IsWritten(Type type) => type.Namespace != "Gallery" && type.Assembly.GetName().Name != "LocalServer"
            && !type.IsEnum && !IsMade(type) && !type.Name.Contains('<') && !HoldsOnlyConstants(type);

        private static bool HoldsOnlyConstants(Type type) =>
            (type is { IsAbstract: true, IsSealed: true }
                || type.GetFields(Own ^ BindingFlags.DeclaredOnly | BindingFlags.FlattenHierarchy).Any(field => field.IsLiteral))
            && type.GetMembers(Own).All(member => member is Type or ConstructorInfo or FieldInfo { IsLiteral: true })
            && (type.BaseType == typeof(object) || HoldsOnlyConstants(type.BaseType!));

        private static bool IsMade(MemberInfo member) => member.IsDefined(typeof(CompilerGeneratedAttribute), inherit: false);

        private static IEnumerable<MemberInfo> ListWritten(Type type) =>
            type.GetMethods(Own).Where(method => NeedsCaller(method) && !IsMade(method) && !method.Name.Contains('<')).Prepend<MemberInfo>(type);

        /// <summary>Constructors, properties and what overrides or implements another may run without being called by name.</summary>
        private static bool NeedsCaller(MethodBase method) => !method.IsSpecialName && !method.IsVirtual;

        private bool IsCalledByName(Type type) =>
            type.Namespace is "Gallery" or "Modules" || type.BaseType?.Name == "MiniGame" || type.Assembly.GetName().Name == "LocalServer" || words.Contains(type.Name)
            || names.Contains(KeyOf(type).Replace('+', '.'));

        private bool IsCalledByName(MethodInfo method) =>
            method.DeclaringType!.Namespace == "Gallery" || method.DeclaringType.Assembly.GetName().Name == "LocalServer"
            || members.Contains(method.Name) || names.Contains($"{OwnerOf(method)}.{method.Name}")
            || names.Contains($"{OwnerOf(method)}:{method.Name}")
            || (operations.Contains(method.Name) && IsOperation(method));

        private static bool IsOperation(MethodInfo method) => method.IsDefined(typeof(UnmanagedCallersOnlyAttribute))
            || (method.IsPublic && typeof(Component).IsAssignableFrom(method.DeclaringType)
                && method.GetParameters() is [] or [{ ParameterType.Name: nameof(Int32) or nameof(String) }]);

        private static string OwnerOf(MethodInfo method)
        {
            var type = method.IsDefined(typeof(ExtensionAttribute)) ? method.GetParameters()[0].ParameterType : method.DeclaringType!;
            return KeyOf(type).Replace('+', '.');
        }
    }
}
