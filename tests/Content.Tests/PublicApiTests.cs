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
/// Many public methods are there for those who build on the game, though the game never calls them itself. [PublicAPI] marks them, so
/// that a reader may pass them over, and code that has died is found. This reads the compiled assemblies. Content, tools and the program
/// call by name, so whatever they name counts as called.
/// </summary>
public sealed partial class PublicApiTests
{
    private static readonly Lazy<Calls> Code = new(() => new Calls());

    [Fact]
    public void WhatTheGameNeverCallsIsMarked() => AssertNone(
        "has no caller: remove it, or mark it with [PublicAPI]",
        Code.Value.Methods.Where(method => !method.IsMarked && !Code.Value.IsCalled(method)));

    [Fact]
    public void WhatTheGameCallsIsNotMarked() => AssertNone(
        "is called here: take the mark [PublicAPI] away",
        Code.Value.Methods.Where(method => method.IsMarked && Code.Value.IsCalled(method)));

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
        private readonly HashSet<string> called = [];
        private readonly HashSet<string> named = [];

        public Calls()
        {
            string content = TableSet.FindContent();
            NoteNames(Word(), FilesIn(content, "*.json").Concat(FilesIn(content, "*.xml")));
            foreach (string folder in new[] { "tools", "src/Desktop" })
                NoteNames(Member(), FilesIn(Path.Combine(content, "..", folder), "*.cs"));

            foreach (string file in FilesIn(AppContext.BaseDirectory, "*.dll"))
            {
                string name = Path.GetFileNameWithoutExtension(file);
                bool isGame = name == "Game" || (name.StartsWith("Game.", StringComparison.Ordinal) && name != "Game.Testing");
                if (isGame || name == "LocalServer")
                    Read(file, isGame);
            }
        }

        /// <summary>The public methods of the game's assemblies, without those that override or implement another.</summary>
        public List<Method> Methods { get; } = [];

        public bool IsCalled(Method method) => called.Contains(method.Key) || named.Contains(method.Name);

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

        private void Read(string file, bool isGame)
        {
            using var assembly = new PEReader(File.OpenRead(file));
            var names = new CodeNames(assembly.GetMetadataReader());
            foreach (var handle in names.Reader.MethodDefinitions)
            {
                var method = names.Reader.GetMethodDefinition(handle);
                string key = names.KeyOf(handle);
                if (method.RelativeVirtualAddress != 0)
                    NoteCalls(assembly.GetMethodBody(method.RelativeVirtualAddress).GetILBytes()!, names, key);
                if (isGame && IsForOthers(method, names))
                    Methods.Add(new Method(key, names.Reader.GetString(method.Name), names.IsMarked(method, nameof(PublicAPIAttribute))));
            }
        }

        private void NoteCalls(byte[] code, CodeNames names, string caller)
        {
            foreach (var (kind, token) in ByteCode.TokensIn(code))
            {
                if (kind == OperandType.InlineString)
                    NoteNames(Word(), names.Reader.GetUserString((UserStringHandle)MetadataTokens.Handle(token)));
                else if (names.KeyOf(MetadataTokens.EntityHandle(token)) is { Length: > 0 } key && key != caller)
                    called.Add(key);
            }
        }

        private static bool IsForOthers(MethodDefinition method, CodeNames names) =>
            (method.Attributes & MethodAttributes.MemberAccessMask) == MethodAttributes.Public
            && (method.Attributes & (MethodAttributes.SpecialName | MethodAttributes.Virtual)) == 0
            && !names.IsMarked(method, nameof(CompilerGeneratedAttribute))
            && names.NameOf(method.GetDeclaringType()) is var type
            && !type.Contains('<', StringComparison.Ordinal)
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

        public bool IsMarked(MethodDefinition method, string attribute) => method.GetCustomAttributes()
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
