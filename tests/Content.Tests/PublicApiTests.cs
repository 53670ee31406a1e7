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
    private const BindingFlags Own =
        BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    private static readonly Lazy<Uses> allCode = new(() => new Uses());

    [Fact]
    public void WhatTheGameNeverUsesIsMarked() => AssertNone(
        "has no use that the game needs: remove it, or mark it with [PublicAPI]",
        allCode.Value.Written.Where(member => !IsMarked(member) && !allCode.Value.IsAlive(member)));

    [Fact]
    public void WhatTheGameCallsIsNotMarked() => AssertNone(
        "is called here: take the mark [PublicAPI] away",
        allCode.Value.Written.Where(member => member is MethodInfo && IsMarked(member) && allCode.Value.IsAlive(member)));

    private static void AssertNone(string fault, IEnumerable<MemberInfo> members)
    {
        string all = string.Join('\n', members.Select(member => $"{KeyOf(member)} {fault}").Distinct().Order());
        Assert.True(all.Length == 0, all);
    }

    private static bool IsMarked(MemberInfo? member) =>
        member != null && (member.IsDefined(typeof(PublicAPIAttribute), inherit: false) || IsMarked(member.DeclaringType));

    /// <summary>Methods of a type that share name and number of parameters count as one. Fields count as their type.</summary>
    private static string KeyOf(MemberInfo member) => member switch
    {
        Type { IsConstructedGenericType: true } type => KeyOf(type.GetGenericTypeDefinition()),
        Type type => type.FullName ?? type.Name,
        MethodBase method => $"{KeyOf(method.DeclaringType!)}.{method.Name}({method.GetParameters().Length})",
        _ => KeyOf(member.DeclaringType!),
    };

    private static string[] FilesIn(string folder, string pattern) => Directory.GetFiles(folder, pattern, SearchOption.AllDirectories);

    /// <summary>Who uses whom: types and methods, each by its key. What nobody reaches from a name or from the server is dead.</summary>
    private sealed class Uses
    {
        private readonly CallsByName named = new();
        private readonly Dictionary<string, HashSet<string>> uses = [];
        private readonly HashSet<string> alive = [];

        public Uses()
        {
            var types = FilesIn(AppContext.BaseDirectory, "*.dll").Select(file => Path.GetFileNameWithoutExtension(file))
                .Where(IsOurs).SelectMany(name => Assembly.Load(name).GetTypes()).ToList();
            foreach (var type in types)
                Read(type);

            Follow(types.Where(type => IsBegin(type) || named.Has(type)));
            Follow(types.SelectMany(type => type.GetMethods(Own)).Where(method => IsBegin(method.DeclaringType!) || named.Has(method)));
            Written = [.. types.Where(type => !IsBegin(type)).SelectMany(ListWritten)];
        }

        /// <summary>The game's types, and their methods that can only run when somebody calls them.</summary>
        public List<MemberInfo> Written { get; }

        public bool IsAlive(MemberInfo member) => alive.Contains(KeyOf(member));

        private static bool IsOurs(string name) =>
            name == "Game" || name == "LocalServer" || (name.StartsWith("Game.", StringComparison.Ordinal) && name != "Game.Testing");

        /// <summary>Whether a type is there unasked: modules and mini-games are looked up, and samples are for developers.</summary>
        private static bool IsBegin(Type type) => type.Namespace is "Gallery" or "Modules" || type.BaseType?.Name == "MiniGame"
            || type.Assembly.GetName().Name == "LocalServer";

        private static IEnumerable<MemberInfo> ListWritten(Type type)
        {
            if (type.IsEnum || IsMadeByCompiler(type))
                yield break;

            if (!HoldsOnlyConstants(type))
                yield return type;

            foreach (var method in type.GetMethods(Own).Where(method => NeedsCaller(method) && !IsMadeByCompiler(method)))
                yield return method;
        }

        private static bool IsMadeByCompiler(MemberInfo member) =>
            member.Name.Contains('<', StringComparison.Ordinal) || member.IsDefined(typeof(CompilerGeneratedAttribute), inherit: false);

        /// <summary>Compiled code has the values of constants, but not their names.</summary>
        private static bool HoldsOnlyConstants(Type type)
        {
            bool isStatic = type is { IsAbstract: true, IsSealed: true };
            return (isStatic || type.GetFields(BindingFlags.Public | BindingFlags.Static | BindingFlags.FlattenHierarchy).Length > 0)
                && type.GetMembers(Own).All(member => member is Type or ConstructorInfo or FieldInfo { IsLiteral: true })
                && (type.BaseType == typeof(object) || HoldsOnlyConstants(type.BaseType!));
        }

        /// <summary>Constructors, properties and what overrides or implements another live with their type.</summary>
        private static bool NeedsCaller(MethodBase method) => !method.IsSpecialName && !method.IsVirtual;

        private void Follow(IEnumerable<MemberInfo> begin)
        {
            var open = new Stack<string>(begin.Select(KeyOf));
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
            Note(key, type.BaseType);
            Note(key, type.DeclaringType);
            foreach (var other in type.GetInterfaces().Concat(type.GetFields(Own).Select(field => field.FieldType)))
                Note(key, other);

            foreach (var method in type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own)))
            {
                if (!NeedsCaller(method))
                    Note(key, method);

                ReadSignature(method, KeyOf(method));
                ReadCode(method, KeyOf(method));
            }
        }

        private void ReadSignature(MethodBase method, string key)
        {
            Note(key, method.DeclaringType);
            foreach (var parameter in method.GetParameters())
                Note(key, parameter.ParameterType);
            if (method is MethodInfo { ReturnType: var result })
                Note(key, result);
        }

        private void ReadCode(MethodBase method, string key)
        {
            if (method.GetMethodBody() is not { } body)
                return;

            foreach (var local in body.LocalVariables)
                Note(key, local.LocalType);

            string text = "";
            foreach (var (kind, token) in ByteCode.TokensIn(body.GetILAsByteArray()!))
            {
                if (kind == OperandType.InlineString)
                {
                    named.Add(text);
                    text = method.Module.ResolveString(token);
                    continue;
                }

                var used = method.Module.ResolveMember(token, method.DeclaringType!.GetGenericArguments(), ArgumentsOf(method))!;
                Note(key, used);

                // What the log is told calls nothing.
                if (used.DeclaringType?.Name != nameof(Log))
                    named.Add(text);

                text = "";
            }

            named.Add(text);
        }

        private void Note(string user, MemberInfo? used)
        {
            if (used is null or Type { IsGenericParameter: true })
                return;

            if (used is Type { HasElementType: true } many)
            {
                Note(user, many.GetElementType());
                return;
            }

            if (!uses.TryGetValue(user, out var all))
                uses[user] = all = [];

            all.Add(KeyOf(used));
            foreach (var argument in ArgumentsOf(used))
                Note(user, argument);
            if (used is not Type)
                Note(user, used.DeclaringType);
        }

        private static Type[] ArgumentsOf(MemberInfo member) => member switch
        {
            Type type => type.GetGenericArguments(),
            MethodInfo method => method.GetGenericArguments(),
            _ => [],
        };
    }

    /// <summary>What is called by its name, where no compiler can follow.</summary>
    private sealed partial class CallsByName
    {
        private static readonly char[] ends = ['.', ':'];

        /// <summary>Full names of types, some with a method behind a point or a colon.</summary>
        private readonly HashSet<string> paths = [];

        /// <summary>Methods that buttons, timelines and the channel call on whatever component has them.</summary>
        private readonly HashSet<string> operations = [];

        /// <summary>All words in the code of the program and the tools, which aren't compiled here.</summary>
        private readonly HashSet<string> words = [];

        public CallsByName()
        {
            string content = TableSet.FindContent();
            foreach (string text in FilesIn(content, "*.json").Concat(FilesIn(content, "*.xml")).Select(File.ReadAllText))
            {
                foreach (var path in Path().EnumerateMatches(text))
                    AddPath(text.Substring(path.Index, path.Length));
                foreach (var operation in Operation().EnumerateMatches(text))
                    operations.Add(text.Substring(operation.Index, operation.Length));
            }

            foreach (string folder in new[] { "tools", "src/Desktop" })
            {
                foreach (string text in FilesIn($"{content}/../{folder}", "*.cs").Select(File.ReadAllText))
                {
                    foreach (var word in Word().EnumerateMatches(text))
                        words.Add(text.Substring(word.Index, word.Length));
                }
            }
        }

        /// <summary>Takes a text of the game's code, if it is a name.</summary>
        public void Add(string text)
        {
            if (!Path().Match(text).Value.Equals(text, StringComparison.Ordinal))
                return;

            words.Add(text);
            paths.Add(text);
            operations.Add(text);
        }

        public bool Has(Type type) => words.Contains(type.Name) || words.Contains("." + type.Name) || paths.Contains(PathOf(type));

        public bool Has(MethodInfo method)
        {
            // What an extension adds to a class counts as the class's own.
            var owner = method.IsDefined(typeof(ExtensionAttribute)) ? method.GetParameters()[0].ParameterType : method.DeclaringType!;
            return words.Contains("." + method.Name)
                || paths.Contains($"{PathOf(owner)}.{method.Name}") || paths.Contains($"{PathOf(owner)}:{method.Name}")
                || (operations.Contains(method.Name) && IsOperation(method));
        }

        private static string PathOf(Type type) => KeyOf(type).Replace('+', '.');

        private static bool IsOperation(MethodInfo method) => method.IsDefined(typeof(UnmanagedCallersOnlyAttribute))
            || (method.IsPublic && typeof(Component).IsAssignableFrom(method.DeclaringType)
                && method.GetParameters() is [] or [{ ParameterType.Name: nameof(Int32) or nameof(String) }]);

        /// <summary>Adds "Class:Method:text", and each path that it begins with.</summary>
        private void AddPath(string path)
        {
            for (int end = path.Length; end > 0; end = path.LastIndexOfAny(ends, end - 1))
                paths.Add(path[..end]);
        }

        [GeneratedRegex(@"[A-Za-z_][\w.:]*")]
        private static partial Regex Path();

        /// <summary>A text that is only a name, perhaps with a number, or a moment of a timeline: "2.6: Shut; 2.72: Look 1".</summary>
        [GeneratedRegex("(?<=\"|: )[A-Za-z_]\\w*(?=( -?\\d+)?[\";])")]
        private static partial Regex Operation();

        /// <summary>With the point before a member.</summary>
        [GeneratedRegex(@"\.?[A-Za-z_]\w*")]
        private static partial Regex Word();
    }
}
