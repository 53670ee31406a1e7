using System.Collections.Immutable;
using System.Reflection;
using System.Reflection.Emit;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using JetBrains.Annotations;

namespace Game.Tests.Content;

/// <summary>
/// Many methods are there for those who build on the game, though the game never calls them itself. [PublicAPI] marks them and all that
/// only they need, so that a reader may pass over it, and code that has died is found. A marked class needs no marks inside. This reads
/// the compiled assemblies. Content, tools and the program call by name, so whatever they name counts as called.
/// </summary>
public sealed partial class PublicApiTests
{
    private static readonly Lazy<Calls> allCode = new(() => new Calls());

    [Fact]
    public void WhatTheGameNeverCallsIsMarked() => AssertNone(
        "has no caller that the game needs: remove it, or mark it with [PublicAPI]",
        allCode.Value.Methods.Where(method => !method.IsMarked && !allCode.Value.IsAlive(method)));

    [Fact]
    public void WhatTheGameCallsIsNotMarked() => AssertNone(
        "is called here: take the mark [PublicAPI] away",
        allCode.Value.Methods.Where(method => method.IsMarked && allCode.Value.IsAlive(method)));

    private static void AssertNone(string fault, IEnumerable<Method> methods)
    {
        string all = string.Join('\n', methods.Select(method => $"{method.Key} {fault}").Distinct().Order());
        Assert.True(all.Length == 0, all);
    }

    [GeneratedRegex(@"[A-Za-z_]\w+")]
    private static partial Regex Word();

    [GeneratedRegex(@"(?<=\.)[A-Za-z_]\w+")]
    private static partial Regex Member();

    /// <param name="Key">Type, name and number of parameters. Methods that share all three count as one.</param>
    private sealed record Method(string Key, string Name, bool IsMarked);

    private sealed class Calls
    {
        private readonly HashSet<string> named = [];
        private readonly HashSet<string> alive = [];
        private readonly ILookup<string, string> calledBy;

        public Calls()
        {
            string content = TableSet.FindContent();
            NoteNames(Word(), FilesIn(content, "*.json").Concat(FilesIn(content, "*.xml")));
            foreach (string folder in new[] { "tools", "src/Desktop" })
                NoteNames(Member(), FilesIn(Path.Combine(content, "..", folder), "*.cs"));

            var calls = new List<(string Caller, string Called)>();
            foreach (string file in FilesIn(AppContext.BaseDirectory, "*.dll"))
            {
                string name = Path.GetFileNameWithoutExtension(file);
                bool isGame = name == "Game" || (name.StartsWith("Game.", StringComparison.Ordinal) && name != "Game.Testing");
                if (isGame || name == "LocalServer")
                    Read(file, isGame, calls);
            }

            calledBy = calls.ToLookup(call => call.Caller, call => call.Called);
            FollowCalls(calls.Select(call => call.Caller).Except(Methods.Select(method => method.Key)));
            FollowCalls(Methods.Where(method => named.Contains(method.Name)).Select(method => method.Key));
        }

        /// <summary>The methods of the game's assemblies that can only run when somebody calls them.</summary>
        public List<Method> Methods { get; } = [];

        public bool IsAlive(Method method) => alive.Contains(method.Key);

        private void FollowCalls(IEnumerable<string> begin)
        {
            var open = new Stack<string>(begin);
            while (open.TryPop(out string? method))
            {
                if (!alive.Add(method))
                    continue;

                foreach (string called in calledBy[method])
                    open.Push(called);
            }
        }

        private static string[] FilesIn(string folder, string pattern) => Directory.GetFiles(folder, pattern, SearchOption.AllDirectories);

        private void NoteNames(Regex pattern, IEnumerable<string> files)
        {
            foreach (string file in files)
                NoteNames(pattern, File.ReadAllText(file));
        }

        private void NoteNames(Regex pattern, string text)
        {
            foreach (var word in pattern.EnumerateMatches(text))
                named.Add(text.Substring(word.Index, word.Length));
        }

        private void Read(string file, bool isGame, List<(string Caller, string Called)> calls)
        {
            using var assembly = new PEReader(File.OpenRead(file));
            var names = new CodeNames(assembly.GetMetadataReader());
            foreach (var handle in names.Reader.MethodDefinitions)
            {
                var method = names.Reader.GetMethodDefinition(handle);
                string key = names.KeyOfWritten(method, handle);
                if (method.RelativeVirtualAddress != 0)
                    NoteCalls(assembly.GetMethodBody(method.RelativeVirtualAddress).GetILBytes()!, names, key, calls);
                if (isGame && NeedsCaller(method, names))
                    Methods.Add(new Method(key, names.Reader.GetString(method.Name), names.IsMarked(method)));
            }
        }

        private void NoteCalls(byte[] code, CodeNames names, string caller, List<(string Caller, string Called)> calls)
        {
            calls.Add((caller, caller));
            foreach (var (kind, token) in ByteCode.TokensIn(code))
            {
                if (kind == OperandType.InlineString)
                    NoteNames(Word(), names.Reader.GetUserString((UserStringHandle)MetadataTokens.Handle(token)));
                else if (names.KeyOf(MetadataTokens.EntityHandle(token)) is { Length: > 0 } key)
                    calls.Add((caller, key));
            }
        }

        /// <summary>Constructors, properties and what overrides or implements another may run without being called by name.</summary>
        private static bool NeedsCaller(MethodDefinition method, CodeNames names) =>
            (method.Attributes & (MethodAttributes.SpecialName | MethodAttributes.Virtual)) == 0
            && !names.Has(method.GetCustomAttributes(), nameof(CompilerGeneratedAttribute))
            && names.NameOf(method.GetDeclaringType()) is var type
            && !type.Contains('<', StringComparison.Ordinal)
            && !names.Reader.GetString(method.Name).Contains('<', StringComparison.Ordinal)
            && !type.StartsWith("Gallery.", StringComparison.Ordinal);
    }

    /// <summary>Names the methods of an assembly and those that it calls in others, alike in all assemblies.</summary>
    private sealed class CodeNames(MetadataReader reader)
    {
        public MetadataReader Reader => reader;

        /// <summary>Empty for what is no method.</summary>
        public string KeyOf(EntityHandle handle)
        {
            switch (handle.Kind)
            {
                case HandleKind.MethodSpecification:
                    return KeyOf(reader.GetMethodSpecification((MethodSpecificationHandle)handle).Method);
                case HandleKind.MethodDefinition:
                    var own = reader.GetMethodDefinition((MethodDefinitionHandle)handle);
                    return KeyOf(own.GetDeclaringType(), own.Name, own.Signature);
                case HandleKind.MemberReference:
                    var other = reader.GetMemberReference((MemberReferenceHandle)handle);
                    return other.GetKind() == MemberReferenceKind.Method ? KeyOf(other.Parent, other.Name, other.Signature) : "";
                default:
                    return "";
            }
        }

        public string NameOf(EntityHandle type)
        {
            switch (type.Kind)
            {
                case HandleKind.TypeDefinition:
                    var own = reader.GetTypeDefinition((TypeDefinitionHandle)type);
                    return NameOf(own.GetDeclaringType(), own.Namespace, own.Name);
                case HandleKind.TypeReference:
                    var other = reader.GetTypeReference((TypeReferenceHandle)type);
                    bool isNested = other.ResolutionScope.Kind == HandleKind.TypeReference;
                    return NameOf(isNested ? other.ResolutionScope : default, other.Namespace, other.Name);
                case HandleKind.TypeSpecification:
                    var signature = reader.GetBlobReader(reader.GetTypeSpecification((TypeSpecificationHandle)type).Signature);
                    if (signature.ReadSignatureTypeCode() != SignatureTypeCode.GenericTypeInstance)
                        return "";

                    signature.ReadByte();
                    return NameOf(signature.ReadTypeHandle());
                default:
                    return "";
            }
        }

        /// <summary>
        /// The method that one finds in the source: lambdas and local functions belong to the method around them, and so does what the
        /// compiler makes of methods that yield.
        /// </summary>
        public string KeyOfWritten(MethodDefinition method, MethodDefinitionHandle handle)
        {
            var type = reader.GetTypeDefinition(method.GetDeclaringType());
            string own = reader.GetString(method.Name);
            string made = own.StartsWith('<') && own[1] != '>' ? own : reader.GetString(type.Name);
            int end = made.IndexOf('>', StringComparison.Ordinal);
            if (!made.StartsWith('<') || end < 2)
                return KeyOf(handle);

            while (reader.GetString(type.Name).StartsWith('<') && !type.GetDeclaringType().IsNil)
                type = reader.GetTypeDefinition(type.GetDeclaringType());

            string name = made[1..end];
            var around = type.GetMethods().FirstOrDefault(other => reader.GetString(reader.GetMethodDefinition(other).Name) == name);
            return KeyOf(around.IsNil ? handle : around);
        }

        public bool IsMarked(MethodDefinition method)
        {
            if (Has(method.GetCustomAttributes(), nameof(PublicAPIAttribute)))
                return true;

            for (var type = method.GetDeclaringType(); !type.IsNil; type = reader.GetTypeDefinition(type).GetDeclaringType())
            {
                if (Has(reader.GetTypeDefinition(type).GetCustomAttributes(), nameof(PublicAPIAttribute)))
                    return true;
            }

            return false;
        }

        public bool Has(CustomAttributeHandleCollection attributes, string attribute) => attributes
            .Select(handle => reader.GetCustomAttribute(handle).Constructor)
            .Where(constructor => constructor.Kind == HandleKind.MemberReference)
            .Select(constructor => NameOf(reader.GetMemberReference((MemberReferenceHandle)constructor).Parent))
            .Any(type => type.EndsWith(attribute, StringComparison.Ordinal));

        private string KeyOf(EntityHandle type, StringHandle name, BlobHandle signature)
        {
            var parameters = reader.GetBlobReader(signature);
            if (parameters.ReadSignatureHeader().IsGeneric)
                parameters.ReadCompressedInteger();

            return $"{NameOf(type)}.{reader.GetString(name)}({parameters.ReadCompressedInteger()})";
        }

        private string NameOf(EntityHandle outer, StringHandle space, StringHandle name) =>
            (outer.IsNil ? reader.GetString(space) : NameOf(outer)) + "." + reader.GetString(name);
    }
}
