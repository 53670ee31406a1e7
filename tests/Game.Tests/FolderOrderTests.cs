/*
 * Compares the folder of each type and method in the shared assembly with the folders of what it
 * names. SharedCode opens the assembly and its symbols, turns base types, signatures, locals and
 * byte code into members, and gives each a place in the order. Its findings, kept in one lookup by
 * outermost type and later folder, serve both tests. One test fails on a reference without an
 * exception, the other on an exception without a reference, so the list must change together with
 * the code.
 */
using System.Reflection;
using System.Reflection.Emit;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Runtime.CompilerServices;

/// <summary>
/// The folders of the shared code stand in an order, and code names only what lies in its own folder or in one before it. This reads
/// the compiled assembly, whose debug information knows the file of each method. Constants leave no trace there, so they may come from
/// anywhere.
/// </summary>
public sealed class FolderOrderTests
{
    /// <summary>
    /// The index is the rank: Core is 0 and Boot is 9, and code may name only what has its own rank
    /// or a lower one. A new source folder must be entered here, or PlaceOf fails on its first
    /// file.
    /// </summary>
    private static readonly string[] order = ["Core", "Framework", "Data", "Net", "Channel", "Player", "Rules", "Ui", "Guide", "Boot"];

    /// <summary>What a type still needs of a later folder, and for what. By the folder of the type.</summary>
    private static readonly Dictionary<(string Type, string Folder), string> exceptions = new()
    {
        // Core
        [("AssetBundleManager", "Net")] = "downloads bundles",
        [("Function", "Net")] = "downloads pictures",

        // Framework
        [("SaveReader", "Data")] = "puts the backup in the place of a damaged save",
        [("SysConfig", "Channel")] = "chooses the channel when the game starts",
        [("ZRK_Files", "Data")] = "notes the checksum of each save that it writes",

        // Data
        [("AdornSourceProxy", "Player")] = "puts the first decorations into the bag",
        [("CatFeedProxy", "Rules")] = "how fast the cats eat is a rule",
        [("Cell", "Rules")] = "draws by weight as the lotteries do",
        [("OwnedWaiterTagDataProxy", "Player")] = "sums up the staff in the bag",
        [("ProxyCollection", "Player")] = "lists the bag beside the records",
        [("PurchaseDataArchiveProxy", "Rules")] = "routes open with the shop's level",
        [("RMBShopProxy", "Player")] = "the discount lasts a day for each ticket in the bag",
        [("TotalConsumeProxy", "Rules")] = "counts from where the tasks stand",
        [("YardProxy", "Rules")] = "reads rewards as tasks write them",

        // Net
        [("HttpManager", "Ui")] = "shows that it waits, and that there is no connection",
        [("ResqusetTool", "Channel")] = "asks for the channel's orders",
        [("ResqusetTool", "Player")] = "reports what the bag holds",
        [("ResqusetTool", "Rules")] = "reports the player's scores, and reads rewards as tasks write them",
        [("ResqusetTool", "Ui")] = "shows that it waits, and that there is no connection",

        // Channel
        [("DesktopChannel", "Ui")] = "shows the windows of the shop that it stands for",
        [("LoginIF", "Rules")] = "passes on how long a minor may play",
        [("PhotoAlbum", "Ui")] = "shows the player's pictures to choose from",
        [("RealPayCommand", "Ui")] = "tells how a payment ended",

        // Player
        [("BagProxy", "Rules")] = "what comes into the bag counts for tasks and lights red dots",

        // Rules
        [("Activity", "Ui")] = "opens the dialogs of activities",
        [("Activity", "Boot")] = "leads to the scene of an activity",
        [("Balloon", "Ui")] = "hands out rewards",
        [("Certification", "Ui")] = "tells minors when their time is over",
        [("Certification", "Boot")] = "ends the game when a minor's time is over",
        [("FreeRewards", "Ui")] = "hands out rewards",
        [("GiftCodes", "Ui")] = "hands out rewards",
        [("GiftCodes", "Boot")] = "asks whether the saves of the cafe are in memory",
        [("Pay", "Ui")] = "hands out what was bought",
        [("Pay", "Boot")] = "sends the save to the server after a payment",
        [("RedDot", "Ui")] = "a tap on a lock tells when it opens",
        [("RMB", "Ui")] = "shows offers",
        [("Task", "Ui")] = "shows what a finished task has unlocked",
        [("Yard", "Boot")] = "leads to the scenes that are entered from the yard",

        // Ui
        [("Base", "Boot")] = "asks whether to end the game",
    };

    /// <summary>
    /// Static and lazy, so the assembly is read once for both tests, though xUnit makes an instance
    /// for each. A failure while reading is kept as well and fails both.
    /// </summary>
    private static readonly Lazy<ILookup<(string Type, string Folder), string>> upwardReferences =
        new(() => new SharedCode().FindUpwardReferences());

    [Fact]
    public void CodeNamesNothingOfALaterFolder()
    {
        // The key holds only the outermost type and the folder, so one exception covers all
        // methods and nested types of that class. Distinct is needed because a name is recorded
        // anew at each use.
        var faults = upwardReferences.Value.Where(group => !exceptions.ContainsKey(group.Key)).Select(group =>
            $"{group.Key.Type} must not need the folder {group.Key.Folder}: {string.Join(", ", group.Distinct())}");
        AssertNone(faults);
    }

    [Fact]
    public void EachExceptionIsStillNeeded()
    {
        // Whoever removes the last use of a later folder must remove its exception too, otherwise
        // this test names it.
        var unneeded = exceptions.Keys.Where(exception => !upwardReferences.Value.Contains(exception));
        AssertNone(unneeded.Select(exception => $"{exception.Type} no longer needs the folder {exception.Folder}"));
    }

    /// <summary>Shows each fault in full.</summary>
    private static void AssertNone(IEnumerable<string> faults)
    {
        // One text with all faults shows them in a single failure, and sorting keeps the message
        // the same from run to run. An empty text means that there are none.
        string all = string.Join('\n', faults.Order());
        Assert.True(all.Length == 0, all);
    }

    /// <summary>The shared assembly, with the source folder of each type and method.</summary>
    private sealed class SharedCode
    {
        private const string Sources = "/src/Game/";

        /// <summary>
        /// A metadata token has its table in the top byte and its row in the lower three:
        /// 0x06000012 is row 0x12 of the method table. Handles are made from the row alone.
        /// </summary>
        private const int RowOfToken = 0xFFFFFF;

        /// <summary>
        /// DeclaredOnly leaves out inherited members, which would otherwise be charged to each heir
        /// as well as to the class that wrote them.
        /// </summary>
        private const BindingFlags Own =
            BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance;

        /// <summary>Marks the entry with the files of a type that has no code.</summary>
        private static readonly Guid typeDocuments = new("932E74BC-DBA9-4478-8D46-0F32A7BAB3D3");

        /// <summary>
        /// Facade only serves to find the assembly; another type from it would do as well.
        /// </summary>
        private readonly Assembly assembly = typeof(Facade).Assembly;
        private readonly MetadataReader symbols;
        /// <summary>
        /// Places already worked out. A type is named many times, and each search would go through
        /// all its methods in the symbols.
        /// </summary>
        private readonly Dictionary<Type, int> places = [];

        public SharedCode()
        {
            // The symbols must be a separate portable PDB beside the assembly. Without that file
            // this throws and both tests fail.
            var file = File.OpenRead(Path.ChangeExtension(assembly.Location, "pdb"));
            symbols = MetadataReaderProvider.FromPortablePdbStream(file).GetMetadataReader();
        }

        /// <summary>What types need of later folders, by the outermost type and the folder.</summary>
        public ILookup<(string Type, string Folder), string> FindUpwardReferences()
        {
            var found = new List<((string, string) Key, string Name)>();
            foreach (var type in assembly.GetTypes())
            {
                // What the compiler adds serves all parts of a class at once.
                if (!type.IsDefined(typeof(CompilerGeneratedAttribute)))
                {
                    // Base type, interfaces and fields are judged by the place of the whole type,
                    // which is the earliest folder among its parts.
                    Check(type, PlaceOf(type), NamedBy(type));
                }

                foreach (var method in MethodsOf(type))
                {
                    // A method is judged by its own file: if a class has parts in Data and Rules,
                    // its place is 2, but a method in the Rules part may name Rules. Methods of
                    // generated types are read too, since the code of lambdas and iterators lies
                    // there.
                    Check(type, PlaceOf(method), NamedBy(method));
                }
            }

            return found.ToLookup(reference => reference.Key, reference => reference.Name);

            void Check(Type user, int place, IEnumerable<MemberInfo?> named)
            {
                // Parts splits what is named: Dictionary<string, Cell[]> gives Dictionary, string
                // and Cell, and a method also gives its declaring type. Generic parameters and
                // null give nothing.
                foreach (var member in named.SelectMany(Parts))
                {
                    int other = PlaceOf(member);
                    // A user outside the folders has -1 and is skipped. What it names outside them
                    // has -1 too and is never greater. From Data, 2, naming Ui, 7, is recorded,
                    // while naming Core, 0, is not.
                    if (place >= 0 && other > place)
                    {
                        // The outermost type is charged, so closures and nested classes count for
                        // the class around them. For a method or field the name of its declaring
                        // type is noted.
                        found.Add(((NameOf(Outermost(user)), order[other]), NameOf(member as Type ?? member.DeclaringType!)));
                    }
                }
            }
        }

        /// <summary>
        /// The Static flag brings in the type initialiser, so the first values of static fields are
        /// read as well.
        /// </summary>
        private static IEnumerable<MethodBase> MethodsOf(Type type) => [.. type.GetMethods(Own), .. type.GetConstructors(Own)];

        /// <summary>
        /// GetInterfaces also returns those of the base type, which are taken off here so that they
        /// are charged only there. Properties and events need no entry, because their accessors are
        /// among the methods.
        /// </summary>
        private static IEnumerable<MemberInfo?> NamedBy(Type type) =>
        [
            type.BaseType,
            .. type.GetInterfaces().Except(type.BaseType?.GetInterfaces() ?? []),
            .. type.GetFields(Own).Select(field => field.FieldType),
        ];

        private static IEnumerable<MemberInfo?> NamedBy(MethodBase method)
        {
            // A constructor is no MethodInfo, so its return type is null here, which Parts drops.
            var signature = method.GetParameters().Select(parameter => parameter.ParameterType).Append((method as MethodInfo)?.ReturnType);
            // Abstract methods have no body, and their signature is all that they name.
            if (method.GetMethodBody() is not { } body)
                return signature;

            // Tokens in generic code can refer to the parameters of the type or the method, and
            // ResolveMember needs these arguments to resolve them.
            var ofType = method.DeclaringType!.GetGenericArguments();
            // Constructors do not support GetGenericArguments and would throw, so it is asked only
            // of generic methods.
            var ofMethod = method.IsGenericMethod ? method.GetGenericArguments() : null;
            // TokensIn has already left out string literals: their tokens stand for no member, and
            // ResolveMember would throw on them.
            return
            [
                .. signature,
                .. body.LocalVariables.Select(variable => variable.LocalType),
                .. TokensIn(body.GetILAsByteArray()!).Select(token => method.Module.ResolveMember(token, ofType, ofMethod)),
            ];
        }

        /// <summary>A member itself, and the types that it is made of.</summary>
        private static IEnumerable<MemberInfo> Parts(MemberInfo? member) => member switch
        {
            null or Type { IsGenericParameter: true } => [],
            Type { HasElementType: true } type => Parts(type.GetElementType()),
            Type { IsConstructedGenericType: true } type =>
                [type.GetGenericTypeDefinition(), .. type.GetGenericArguments().SelectMany(Parts)],
            Type type => [type],
            { DeclaringType.IsArray: true } => Parts(member.DeclaringType),
            MethodInfo { IsGenericMethod: true } method =>
                [method, .. method.GetGenericArguments().SelectMany(Parts), .. Parts(method.DeclaringType)],
            _ => [member, .. Parts(member.DeclaringType)],
        };

        /// <summary>The members and types that a method's code names.</summary>
        private static IEnumerable<int> TokensIn(byte[] code) =>
            ByteCode.TokensIn(code).Where(named => named.Kind != OperandType.InlineString).Select(named => named.Token);

        private static Type Outermost(Type type) => type.DeclaringType is { } outer ? Outermost(outer) : type;

        /// <summary>
        /// The metadata name of a generic type ends in a backtick and the number of its parameters,
        /// which is cut off. Types that differ only in that number therefore share one key.
        /// </summary>
        private static string NameOf(Type type) => type.Name.Split('`')[0];

        /// <summary>The place of a member's folder in the order; -1 for what is not of these folders.</summary>
        private int PlaceOf(MemberInfo member)
        {
            if (member.Module.Assembly != assembly)
                return -1;
            // A method that has code counts by its own file, so a call into a later part of a
            // class is found. Fields and methods without code fall through to the place of their
            // type.
            if (member is MethodBase method && PlaceOfCode(method) is { } place)
                return place;

            return PlaceOf(member as Type ?? member.DeclaringType!);
        }

        /// <summary>A type whose parts lie in several folders is known from the first of them on.</summary>
        private int PlaceOf(Type type)
        {
            if (!places.TryGetValue(type, out int place))
            {
                // A nested type without a known file takes the place of the type around it.
                int elsewhere = type.DeclaringType is { } outer ? PlaceOf(outer) : -1;
                // OfType drops the nulls of methods that have no code in the symbols.
                var ofCode = MethodsOf(type).Select(PlaceOfCode).OfType<int>();

                // Generated files lie in no folder.
                var known = ofCode.Concat(FilesOf(type).Select(PlaceOf)).Where(folder => folder >= 0);
                // Parts in Rules and Data give 6 and 2, so the type stands at 2. If no file is
                // known, the outer place is used, without which Min would throw on an empty
                // sequence.
                place = known.DefaultIfEmpty(elsewhere).Min();
                places.Add(type, place);
            }

            return place;
        }

        /// <summary>
        /// Null and -1 differ: null means no code in the symbols, and the caller asks the type
        /// instead, while -1 means code in a file outside the folders and is final. A method spread
        /// over several files gets the latest of their places, so that no first value is reported
        /// for using its own folder.
        /// </summary>
        private int? PlaceOfCode(MethodBase method)
        {
            var code = symbols.GetMethodDebugInformation(MetadataTokens.MethodDefinitionHandle(method.MetadataToken & RowOfToken));
            if (code.SequencePointsBlob.IsNil)
                return null;

            // One method sets the first values of all fields, also those of other files.
            return code.Document.IsNil ? code.GetSequencePoints().Max(point => PlaceOf(point.Document)) : PlaceOf(code.Document);
        }

        private int PlaceOf(DocumentHandle file)
        {
            // The compiler notes paths as the building machine writes them, hence the change of
            // backslashes. The last match counts, so a checkout that itself lies under such a path
            // does no harm.
            string path = symbols.GetString(symbols.GetDocument(file).Name).Replace('\\', '/');
            int start = path.LastIndexOf(Sources, StringComparison.Ordinal);
            if (start < 0)
                return -1;

            string folder = path[(start + Sources.Length)..].Split('/')[0];
            // Without this check an unknown folder would give -1 and pass for a file from outside.
            // For /src/Game/Rules/Pay.cs the folder is Rules and the result 6.
            Assert.Contains(folder, order);
            return Array.IndexOf(order, folder);
        }

        private IEnumerable<DocumentHandle> FilesOf(Type type)
        {
            foreach (var handle in symbols.GetCustomDebugInformation(MetadataTokens.EntityHandle(type.MetadataToken)))
            {
                var entry = symbols.GetCustomDebugInformation(handle);
                if (symbols.GetGuid(entry.Kind) != typeDocuments)
                    continue;

                var rows = symbols.GetBlobReader(entry.Value);
                // The value holds no count, only one compressed row number after another, so it is
                // read until its bytes are used up.
                while (rows.RemainingBytes > 0)
                {
                    yield return MetadataTokens.DocumentHandle(rows.ReadCompressedInteger());
                }
            }
        }
    }
}
