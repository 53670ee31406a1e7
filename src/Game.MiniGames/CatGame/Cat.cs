using System.Numerics;
using Engine;

namespace CatGameScene;

/// <summary>A limp cat: a chain of bodies from its rump to its head. It raises the events that end an attempt.</summary>
public sealed class Cat : Component
{
    public const int boneCount = 26;
    public const float CatchSeconds = 3;

    private const float CatchDistance = 0.65f;
    private const float FallLine = -8;

    /// <summary>Only between these heights can a head lie in the tank or just over it.</summary>
    private const float LowestInTank = -7.5f, HighestInTank = -3;
    private const float FrighteningSpeed = 7;

    private const int Skins = 5;

    private Body2D[] segments = [];
    private SceneObject[] bones = [];
    private spriteAnimation headPictures = null!;
    private Wriggle wriggle = null!;
    private float holdTime;
    private bool isCaught;
    private bool hasFallen;

    /// <summary>Seconds that it lies still outside the tank before it wriggles.</summary>
    public float Patience { get; set; } = 2;

    /// <summary>A balloon carries it.</summary>
    [NotASetting]
    public bool IsHanging { get; set; }

    /// <summary>Its head or its rump lies near the tank's middle.</summary>
    public bool IsInTank { get; private set; }

    /// <summary>Rounded up; 0 while it is not being held, and once it is caught.</summary>
    public int SecondsToCatch => IsInTank && holdTime > 0 && !isCaught ? (int)MathF.Ceiling(CatchSeconds - holdTime) : 0;

    /// <summary>How often it had to wriggle itself free.</summary>
    public int Wriggles => wriggle.Count;

    public Body2D Middle => segments[boneCount / 2];

    private Body2D head => segments[^1];

    private Body2D rump => segments[0];

    private SceneObject Root => Object.Parent!;

    protected override void Created()
    {
        segments = [.. Object.Children.Select(child => child.Get<Body2D>()!)];
        wriggle = new Wriggle(segments);
        findBones();
        randomSkin();
    }

    protected override void PhysicsTick()
    {
        if (!Main.Instance.Physics.Enabled)
            return;

        if (MathF.Abs(head.Velocity.Y) >= FrighteningSpeed)
            headPictures.playEmoji();

        IsInTank = IsNearTank(head) || IsNearTank(rump);
        if (!IsInTank && !IsHanging)
            wriggle.Step(World.Time.Delta, Patience);

        Judge();
    }

    protected override void LateTick()
    {
        for (int i = 0; i < boneCount; i++)
        {
            bones[i].Position = segments[i].Object.Position;
            bones[i].Angles = new Vector3(0, 0, segments[i].Object.Angles.Z + 90);
        }

        // The face nods with the neck, but never stands on its head.
        headPictures.Object.Angles = new Vector3(0, 0, 28 * MathF.Sin(head.Object.Angles.Z * Angle.ToRadians));
    }

    private void findBones()
    {
        var bone = Root.Need("CatSkin/SkeletonUtility-Root/root");
        bones = [.. segments.Select(_ => bone = bone.Children[0])];
    }

    private void randomSkin()
    {
        var skin = World.Templates.Get($"CatGameScene/cats/catSkinData{World.Random.Next(1, Skins + 1)}")!.Get<CatSkinAsset>()!;
        Root.Need<CatSkin>("CatSkin").Dress(bones, skin.shenti);
        headPictures = Root.GetBelow<spriteAnimation>()!;
        headPictures.sprites = [skin.tou_normal, skin.tou_emoji, skin.tou_close];
        headPictures.Refresh();

        foreach (var leg in Root.GetAllBelow<Sprite>().Where(sprite => sprite.Name == "tui"))
            leg.Source = leg.Source.Contains("前腿", StringComparison.Ordinal) ? skin.qiantui : skin.houtui;
    }

    /// <summary>Tells the level when the cat has fallen past the tank, or has lain in it for long enough.</summary>
    private void Judge()
    {
        float height = head.Object.Position.Y;
        if (height <= FallLine && !hasFallen)
        {
            hasFallen = true;
            EventCenter.Instance.EventTrigger(EventName.CAT_FALL);
        }
        else if (height is < LowestInTank or > HighestInTank)
        {
            holdTime = 0;
        }
        else if (IsInTank)
        {
            holdTime += World.Time.Delta;
            if (holdTime < CatchSeconds || isCaught)
                return;

            isCaught = true;
            World.Templates.Make("CatGameScene/Prefabs/Purr", Root.Parent).Position = head.Object.Position;
            EventCenter.Instance.EventTrigger(EventName.CATCH_CAT);
        }
    }

    private static bool IsNearTank(Body2D end) => Vector3.Distance(end.Object.Position, Main.Instance.Tank.Position) < CatchDistance;
}
