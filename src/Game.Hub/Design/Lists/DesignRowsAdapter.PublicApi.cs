using Engine;

namespace Dialog3D;

public abstract partial class DesignRowsAdapter<T>
{
    [PublicAPI]
    public int GetValidDataCount()
    {
        dataList!.ForEach(item => Log.Info($"id:{item.id}    -- name:{NameOf(item)}"));
        return dataList.Count(item => item.id.Length > 0);
    }

    [PublicAPI]
    protected void AddPressDownListener(SceneObject? target, Action<IReadOnlyList<Collider2D>> action)
    {
        if (target != null)
            DesignUIContext.AttachPressDownListener(target, action);
    }

    [PublicAPI]
    protected static bool _Hascollision(IReadOnlyList<Collider2D> colliders, SceneObject target) =>
        colliders.Any(collider => collider.Name == target.Name);
}
