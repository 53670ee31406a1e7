using Engine;

namespace CatGameScene;

/// <summary>A block that stays in the air until something touches it.</summary>
public sealed class cube3AcrDynamic : Component, IContactHandler
{
    public void ContactEntered(in Contact contact) => Get<Body2D>()!.Kind = BodyKind.Dynamic;
}

/// <summary>Gives the body of its object a gravity and a turning speed of its own.</summary>
public sealed class bodySetting : Component
{
    public float gravityScale = 1;

    /// <summary>Degrees a second.</summary>
    public float spin;

    protected override void Started()
    {
        var body = Get<Body2D>()!;
        body.GravityScale = gravityScale;
        body.Spin = spin;
    }
}
