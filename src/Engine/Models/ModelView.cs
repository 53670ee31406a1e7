using System.Numerics;

namespace Engine;

/// <summary>
/// Shows a model. Its joints are plain scene objects below this one, so that other things can hang on them, and whoever moves
/// them moves the model.
/// </summary>
public sealed class ModelView : Component
{
    /// <summary>After so many pictures without a move, a thing counts as standing still.</summary>
    private const int RestingAfter = 30;

    private string look = "";
    private SceneObject[] joints = [];
    private Matrix4x4[] places = [];
    private int moves = -1;
    private int restingFor = RestingAfter;

    /// <summary>Path and parameters, such as <c>Models/Cat fur=#f4a259</c>.</summary>
    public string Model
    {
        get => look;
        set
        {
            if (look == value)
                return;

            look = value;
            Build();
        }
    }

    /// <summary>
    /// How the shadow is drawn. <see cref="ShadowKind.Moving"/> suits what moves most of the time;
    /// with the others the object may still move now and then.
    /// </summary>
    public ShadowKind Shadow { get; set; } = ShadowKind.Still;

    /// <summary>Which of the scene's <see cref="Lightmaps"/> lies over the model. Without one, sun and sky light it.</summary>
    public int LightmapIndex { get; set; } = -1;

    /// <summary>Where in that picture the model's part lies: its width and height, then its corner, as shares of the whole.</summary>
    public Vector4 LightmapPlace { get; set; } = new(1, 1, 0, 0);

    /// <summary>What is drawn; null without a model.</summary>
    [NotASetting]
    public ModelInstance? Instance { get; private set; }

    /// <summary>The scene object of each joint, in the model's order.</summary>
    [NotASetting]
    public ReadOnlySpan<SceneObject> Joints => joints;

    /// <summary>A material by name, for this view alone; null where the model has none of that name.</summary>
    public Material? Material(string name = "")
    {
        for (int i = 0; i < (Instance?.Materials.Length ?? 0); i++)
            if (Instance!.Materials[i].Name == name)
                return Instance.OwnMaterial(i);

        return null;
    }

    /// <summary>Brings all joints into a pose.</summary>
    public void Take(Pose pose)
    {
        for (int i = pose.MovesRoot ? 0 : 1; i < joints.Length; i++)
        {
            joints[i].LocalPosition = pose.Positions[i];
            joints[i].LocalRotation = pose.Rotations[i];
            joints[i].LocalScale = pose.Scales[i];
        }
    }

    /// <summary>Lets the drawn model follow its joints.</summary>
    public ModelInstance? Follow()
    {
        if (Instance == null)
            return null;

        int now = 0;
        foreach (var joint in joints)
            now += joint.Moves;

        restingFor = now == moves || moves < 0 ? restingFor + 1 : 0;
        Instance.TakeLight(World.Lightmaps.ColorOf(LightmapIndex), LightmapPlace);
        Instance.IsLively = Shadow == ShadowKind.Moving;
        Instance.IsResting = !Instance.IsLively && restingFor >= RestingAfter;
        Instance.Shadow = Shadow == ShadowKind.Still && !Instance.IsResting ? ShadowKind.Moving : Shadow;
        if (now == moves)
            return Instance;

        moves = now;
        for (int i = 0; i < joints.Length; i++)
            places[i] = joints[i].Matrix;
        foreach (int joint in Instance.Model.StandIns)
            HideOneOfTwo(joint, Instance.Model.Joints[joint].Instead!);

        Instance.Place(places);
        return Instance;
    }

    /// <summary>Shrinks either a joint or the one in whose place it stands to a point, which costs nothing to draw.</summary>
    private void HideOneOfTwo(int joint, Stand other)
    {
        // What stands in for a stand-in only shows once that one would be seen.
        bool isAway = places[other.Joint] is { M11: 0, M12: 0, M13: 0 };
        int hidden = !isAway && joints[other.Joint].LocalScale.Y < other.Below ? other.Joint : joint;
        places[hidden] = Matrix4x4.CreateScale(0) * places[hidden];
    }

    protected override void Enabled() => World.ModelViews.Add(this);

    protected override void Disabled() => World.ModelViews.Remove(this);

    // Copies and templates bring their joints along, perhaps with things on them; only missing ones are made.
    private void Build()
    {
        if (look.Length == 0)
        {
            Instance = null;
            joints = [];
            return;
        }

        var model = Object.World.Models.Get(look);
        Instance = new ModelInstance(model, Shadow);
        places = new Matrix4x4[model.Joints.Length];
        moves = -1;
        joints = new SceneObject[model.Joints.Length];
        joints[0] = Object;
        for (int i = 1; i < joints.Length; i++)
        {
            var (name, above, position, rotation) = model.Joints[i];
            var parent = joints[above];
            joints[i] = parent.Children.FirstOrDefault(child => child.Name == name)
                ?? new SceneObject(name, parent) { LocalPosition = position, LocalRotation = rotation };
        }
    }
}
