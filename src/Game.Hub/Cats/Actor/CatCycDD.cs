using Engine;

public enum AnimatorControllerEnum
{
    None = 0,

    /// <summary>The cat on the counter.</summary>
    BaTai = 1,
}

/// <summary>Sits on a cat's model and passes the events of its clips on to the cat. Those of the clothes' model are dropped.</summary>
public sealed partial class CatCycDD : Component
{
    private static readonly Dictionary<AnimatorControllerEnum, string> diC_ANIMATOR = new()
    {
        [AnimatorControllerEnum.None] = @"3d\Mesh\Ani\batai_ani",
        [AnimatorControllerEnum.BaTai] = @"3d\Mesh\Ani\batai",
    };

    private YardCat3D? Cat => Object.Parent is { Name: not "Cloth" } parent ? parent.Get<YardCat3D>() : null;

    public void SetAnimatorController(AnimatorControllerEnum controller) => Get<Animator>()!.Controller = diC_ANIMATOR[controller];

    public void tiaochuxiangzi() => Cat?.Pastimes.tiaochuxiangzi();

    public void catDrop(int dropStart) => Cat?.Handling.catDrop(dropStart);

    public void dropToPlay() => Cat?.Handling.dropToPlay();

    public void putCatDown_sit_start() => Cat?.Handling.putCatDown_sit_start();

    public void putCatDown_sit() => Cat?.Handling.putCatDown_sit();
}
