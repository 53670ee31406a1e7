using System.Numerics;

namespace Engine;

/// <summary>Where all joints of a model are, each relative to its parent.</summary>
public sealed class Pose
{
    public Pose(Model model)
    {
        Model = model;
        Positions = new Vector3[model.Joints.Length];
        Rotations = new Quaternion[model.Joints.Length];
        Scales = new Vector3[model.Joints.Length];
        Rest();
    }

    public Model Model { get; }

    public Vector3[] Positions { get; }

    public Quaternion[] Rotations { get; }

    public Vector3[] Scales { get; }

    /// <summary>Whether a clip has moved the root, which otherwise stays where the scene puts it.</summary>
    public bool MovesRoot { get; private set; }

    /// <summary>Brings all joints back to where the model file puts them.</summary>
    public void Rest()
    {
        MovesRoot = false;
        for (int i = 0; i < Positions.Length; i++)
        {
            Positions[i] = Model.Joints[i].Position;
            Rotations[i] = Model.Joints[i].Rotation;
            Scales[i] = Vector3.One;
        }
    }

    /// <summary>Sets the joints that the clip moves to where they are at a time of the clip, and leaves the others.</summary>
    public void Apply(Clip clip, float time)
    {
        int[] joints = Model.JointsOf(clip);
        for (int i = 0; i < joints.Length; i++)
        {
            int joint = joints[i];
            if (joint < 0)
                continue;

            MovesRoot |= joint == 0;
            var track = clip.Tracks[i];
            var value = track.At(time, clip);
            var rest = Model.Joints[joint];
            switch (track.Channel)
            {
                case ClipChannel.Move:
                    Positions[joint] = rest.Position + value;
                    break;
                case ClipChannel.Turn:
                    value *= MathF.PI / 180;
                    Rotations[joint] = rest.Rotation * Quaternion.CreateFromYawPitchRoll(value.Y, value.X, value.Z);
                    break;
                default:
                    Scales[joint] = value;
                    break;
            }
        }
    }

    /// <summary>Moves every joint towards another pose of the same model: 0 changes nothing, 1 takes it over.</summary>
    public void Blend(Pose other, float weight)
    {
        MovesRoot |= other.MovesRoot;
        for (int i = 0; i < Positions.Length; i++)
        {
            Positions[i] = Vector3.Lerp(Positions[i], other.Positions[i], weight);
            Rotations[i] = Quaternion.Slerp(Rotations[i], other.Rotations[i], weight);
            Scales[i] = Vector3.Lerp(Scales[i], other.Scales[i], weight);
        }
    }

    /// <summary>Writes each joint's matrix, with the model's root at <paramref name="root"/>.</summary>
    public void Place(in Matrix4x4 root, Span<Matrix4x4> joints)
    {
        for (int i = 0; i < Positions.Length; i++)
        {
            var own = Matrix4x4.CreateScale(Scales[i]) * Matrix4x4.CreateFromQuaternion(Rotations[i]);
            own.Translation = Positions[i];
            int parent = Model.Joints[i].Parent;
            joints[i] = own * (parent < 0 ? root : joints[parent]);
        }
    }
}
