using Engine;

namespace KVX;

/// <summary>What a list shows, as the list sees it.</summary>
public interface IAdapter
{
    int GetCount();

    SceneObject GetView(int position, SceneObject itemView);

    void RegisterNotifyChange(Action callback);

    void RegisterItemNotifyChange(Action<int> callback);

    void RegisterGetItemView(Func<int, SceneObject?> callback);
}
