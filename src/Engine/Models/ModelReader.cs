/*
 * Turns a model's XML into joints, materials and surfaces in two passes. The first walks the
 * elements, down through nested files, and hands place, joint, parameters and material on in a
 * Scope; it adds joints and materials at once but only queues the shapes as actions. The second
 * runs that queue, once the joints and materials are known, and fills one mesh builder per
 * material. Matrices have the inner step on the left, so a child's placement is multiplied before
 * that of its surroundings. Results pile up in the fields and aren't cleared, so one reader serves
 * for one model.
 */
using System.Numerics;
using System.Xml.Linq;

namespace Engine;

/// <summary>Builds a model from its XML file and the values of its parameters.</summary>
internal sealed class ModelReader(Func<string, string> readFile, bool isFine = false)
{
    /// <summary>
    /// Stops a file that includes itself before the stack overflows. The model's own file has depth
    /// 0, so 16 nested parts are read and the 17th faults.
    /// </summary>
    private const int DeepestPart = 16;

    private readonly List<ModelJoint> joints = [new("", -1, Vector3.Zero, Quaternion.Identity)];
    /// <summary>
    /// Runs in step with the joints: the same number gives that joint's pose in the space of the
    /// model, free of scale.
    /// </summary>
    private readonly List<Matrix4x4> rest = [Matrix4x4.Identity];
    private readonly List<int> movers = [];
    /// <summary>
    /// The unnamed entry is there from the start, so that shapes without a material have somewhere
    /// to go.
    /// </summary>
    private readonly Dictionary<string, (MeshBuilder Mesh, Material Material)> surfaces = new()
    {
        [""] = (new MeshBuilder(isFine), new Material())
    };
    private readonly List<Action> shapes = [];
    private readonly Dictionary<string, XElement> parsed = [];

    /// <summary>Where and under which joint the elements of a file are being read.</summary>
    private sealed record Scope(string File, Dictionary<string, string> Parameters, Matrix4x4 Place, int Joint, string Material = "")
    {
        public int Depth { get; init; }

        public bool Mirrored { get; init; }

        public string Name(string joint) => Mirrored ? ContentNode.OtherSide(joint) : joint;
    }

    public Model Read(string path, IReadOnlyDictionary<string, string> parameters)
    {
        ReadFile(new Scope(path, new(parameters), Matrix4x4.Identity, 0));

        // Shapes may bend along joints that come later in the file.
        foreach (var shape in shapes)
            shape();

        // A builder that got no triangles, such as the unnamed one where all shapes name a
        // material, gives no surface.
        var filled = surfaces.Values.Select(s => new ModelSurface(s.Mesh.Build(keepsOrder: s.Material.Transparent), s.Material))
            .Where(s => s.Mesh.Indices.Length > 0);
        return new Model(path, [.. joints], [.. filled], [.. movers], [.. rest]);
    }

    private void ReadFile(Scope scope)
    {
        var root = Parse(scope.File);
        // The set is a copy made before the usual values go in. Otherwise these would count as
        // given too, and a later Param couldn't replace them.
        TakeParameters(root, scope.File, scope.Parameters, scope.Parameters.Keys.ToHashSet());
        ReadChildren(root.Elements().Where(e => e.Name != "Param"), scope);
    }

    private XElement Parse(string file) =>
        parsed.TryGetValue(file, out var root) ? root : parsed[file] = ContentXml.Parse(readFile(file), file);

    /// <summary>Fills in the usual values of what was not given. Models share those of another file by its path.</summary>
    private void TakeParameters(XElement root, string file, Dictionary<string, string> values, HashSet<string> given)
    {
        foreach (var element in root.Elements("Param"))
        {
            var node = new ContentNode(file, element, values);
            // Shared values are written at this point, so a Param further down replaces them and
            // they replace one further up.
            if (node.Has("from"))
                TakeParameters(Parse(node.Text("from")), node.Text("from"), values, given);
            else if (!given.Contains(node.Text("name")) && node.Applies())
                values[node.Text("name")] = node.Text("value");
        }
    }

    private void ReadChildren(IEnumerable<XElement> elements, Scope scope)
    {
        foreach (var element in elements)
        {
            var node = new ContentNode(scope.File, element, scope.Parameters);
            if (node.Applies())
                ReadElement(node, scope);
        }
    }

    private void ReadElement(ContentNode node, Scope scope)
    {
        switch (node.Kind)
        {
            case "Joint":
                AddJoint(node, scope);
                break;
            case "Group":
                string material = node.Text("material", scope.Material);
                ReadChildren(node.Children, scope with { Place = Placement(node) * scope.Place, Material = material });
                break;
            case "Mirror":
                ReadChildren(node.Children, scope);
                // The second reading flips x in the space around this element. Joints and bends
                // both pass their names through Scope.Name, so this half finds its own joints.
                ReadChildren(node.Children, scope with { Place = Matrix4x4.CreateScale(-1, 1, 1) * scope.Place, Mirrored = true });
                break;
            case "Repeat":
                Repeat(node, scope);
                break;
            case "Part":
                AddPart(node, scope);
                break;
            case "Material":
                AddMaterial(node);
                break;
            default:
                AddShape(node, scope);
                break;
        }
    }

    /// <summary>
    /// Scales first, then turns by degrees, then moves. With a scale of 2 and at 1 0 0, a point at
    /// x = 1 lands at 1 * 2 + 1 = 3.
    /// </summary>
    private static Matrix4x4 Placement(ContentNode node)
    {
        var turn = node.Vector("turn", Vector3.Zero) * MathF.PI / 180;
        return Matrix4x4.CreateScale(node.Vector("scale", Vector3.One))
            * Matrix4x4.CreateFromYawPitchRoll(turn.Y, turn.X, turn.Z)
            * Matrix4x4.CreateTranslation(node.Vector("at", Vector3.Zero));
    }

    /// <summary>Adds a joint at its pivot. What lies within keeps the space around it, so that a whole figure can share one.</summary>
    private void AddJoint(ContentNode node, Scope scope)
    {
        var place = Placement(node) * scope.Place;
        var joint = Matrix4x4.CreateTranslation(node.Vector("pivot", Vector3.Zero)) * place;
        // A mirrored place has a negative determinant. Flipping x within the joint makes it a
        // plain rotation again and leaves the position alone.
        var straight = joint.GetDeterminant() < 0 ? Matrix4x4.CreateScale(-1, 1, 1) * joint : joint;
        if (!Matrix4x4.Decompose(straight, out _, out var rotation, out var position))
            throw node.Fault("a joint can't be flat or skewed");

        var own = Matrix4x4.CreateFromQuaternion(rotation) * Matrix4x4.CreateTranslation(position);
        // The parent was added before its children are read, so its pose is known. Without turns,
        // a parent at height 1 and a joint at height 3 give a local height of 2.
        Matrix4x4.Invert(rest[scope.Joint], out var towardsParent);
        Matrix4x4.Decompose(own * towardsParent, out _, out var localRotation, out var localPosition);
        // The search sees only joints read so far, so the one replaced must come earlier in the
        // file.
        var instead = node.Has("instead") ? new Stand(Joint(node, scope, node.Text("instead")), node.Number("below", .5f)) : null;
        joints.Add(new ModelJoint(scope.Name(node.Text("name")), scope.Joint, localPosition, localRotation) { Instead = instead });
        rest.Add(own);
        node.DemandNoOther();
        // Hands on the place without the pivot, which moves only the joint and not the shapes
        // within.
        ReadChildren(node.Children, scope with { Place = place, Joint = joints.Count - 1 });
    }

    private void Repeat(ContentNode node, Scope scope)
    {
        int count = node.Whole("count", 1);
        var step = Placement(node);
        bool isMiddle = node.Text("middle", "no") == "yes";
        // Starts half the row back: 3 copies with a step of 2 along x begin at -2 and then stand
        // at 0 and 2.
        var place = isMiddle ? Matrix4x4.CreateTranslation(step.Translation * (1 - count) / 2) : Matrix4x4.Identity;
        string name = node.Text("each", "");
        string[] values = node.Text("values", "").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        for (int i = 0; i < count; i++)
        {
            var parameters = scope.Parameters;
            // Each round gets its own copy, so the value doesn't leak out of the loop. Values
            // start over when they run out: two of them over three rounds give first, second,
            // first.
            if (name != "")
                parameters = new(parameters) { [name] = values[i % values.Length] };

            ReadChildren(node.Children, scope with { Place = place * scope.Place, Parameters = parameters });
            place *= step;
        }
    }

    private void AddPart(ContentNode node, Scope scope)
    {
        if (scope.Depth == DeepestPart)
            throw node.Fault("parts within parts without end");

        var place = Placement(node) * scope.Place;
        string file = node.Text("model");
        string material = node.Text("material", "");
        // These count as given in the part's file and win over its usual values. The parameters of
        // the surrounding file aren't passed on by themselves.
        var parameters = node.OtherAttributes.ToArray().ToDictionary(name => name, name => node.Text(name));
        ReadFile(new Scope(file, parameters, place, scope.Joint)
        {
            Depth = scope.Depth + 1,
            Mirrored = scope.Mirrored,
            Material = material,
        });
    }

    private void AddMaterial(ContentNode node)
    {
        bool shines = node.Text("shines", "no") == "yes";
        var material = new Material(node.Text("name"))
        {
            Shines = shines,
            Transparent = shines || node.Text("transparent", "no") == "yes",
            Unlit = shines || node.Text("unlit", "no") == "yes",
            Tint = node.Color("tint", "#ffffff"),
        };
        node.DemandNoOther();
        // The first material of a name wins across all files, so one defined ahead of a part
        // stands in for the part's own. It also makes reading twice under a Mirror harmless.
        surfaces.TryAdd(material.Name, (new MeshBuilder(isFine), material));
    }

    private void AddShape(ContentNode node, Scope scope)
    {
        if (!ModelShapes.Knows(node.Kind))
            throw node.Fault($"no shape <{node.Kind}>");

        var place = Placement(node) * scope.Place;
        string name = node.Text("material", scope.Material);
        shapes.Add(() =>
        {
            if (!surfaces.TryGetValue(name, out var surface))
                throw node.Fault($"no material {name}");

            // The builder is shared by all shapes of the material, so placement, rig and paint
            // must be set anew before each is added.
            surface.Mesh.Placement = place;
            surface.Mesh.Rig = Bend(node, scope);
            var (bottom, top) = ModelShapes.Span(node);
            var color = node.Color("color", "#ffffff");
            surface.Mesh.Paint = new Paint(color, node.Has("fade") ? node.Color("fade") : color, bottom, top);
            ModelShapes.Add(node, surface.Mesh);
            node.DemandNoOther();
        });
    }

    /// <summary>
    /// The chain starts at the joint around the shape, so it is one longer than the pivots. Each
    /// reach points from the previous joint of the chain to the pivot, with a length of 1 / soft: 2
    /// for a soft of .5. Without a bend, only the first joint remains.
    /// </summary>
    private Rig Bend(ContentNode node, Scope scope)
    {
        var chain = new List<int> { scope.Joint };
        foreach (string name in node.Text("bend", "").Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
            chain.Add(Joint(node, scope, name));

        float soft = node.Number("soft", .3f);
        var pivots = chain.Skip(1).Select(joint => rest[joint].Translation).ToArray();
        var reaches = pivots.Select((pivot, i) => Vector3.Normalize(pivot - rest[chain[i]].Translation) / soft).ToArray();
        return new Rig([.. chain.Select(Mover)], pivots, reaches);
    }

    private int Joint(ContentNode node, Scope scope, string name)
    {
        int joint = joints.FindIndex(j => j.Name == scope.Name(name));
        // Number 0 is the unnamed root, which can't be asked for by name; -1 means that nothing
        // was found.
        return joint > 0 ? joint : throw node.Fault($"no joint {name}");
    }

    /// <summary>
    /// Numbers joints as shapes first need them. If 4 and then 2 are asked for, they become movers
    /// 0 and 1, and 4 gives 0 again.
    /// </summary>
    private int Mover(int joint)
    {
        int mover = movers.IndexOf(joint);
        if (mover >= 0)
            return mover;

        movers.Add(joint);
        return movers.Count - 1;
    }
}
