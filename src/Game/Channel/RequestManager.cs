using System.Reflection;
using Engine;
using KVX;

namespace ChannelIF;

/// <summary>The object whose components receive the channel's answers.</summary>
public static class RequestManager
{
    public const string Name = "RequestManager";

    private const string Template = @"Gloabal\Prefabs\" + Name;

    private static readonly PerWorld<bool> hallAsks = new(() => false);

    /// <summary>Whether the hall's login waits for an account. All components get the answer, but only one login may use it.</summary>
    public static bool IsHallAsking
    {
        get => hallAsks.Value;
        set => hallAsks.Value = value;
    }

    /// <summary>The one object, made when it is first asked for. It outlives the scenes.</summary>
    public static SceneObject Get()
    {
        if (World.Current.Find(Name) is { } known)
            return known;

        var made = VantorFunction.InstantiatePrefab(Template)
            ?? throw new InvalidOperationException("The content lacks the template " + Template);
        made.Name = Name;
        made.KeepAcrossScenes();
        return made;
    }

    public static T? Find<T>() where T : Component => World.Current.Find(Name)?.Get<T>();

    /// <summary>Hands an answer to each component that has an operation of this name.</summary>
    public static void Tell(string operation, string text)
    {
        foreach (var component in World.Current.Find(Name)?.Components.ToArray() ?? [])
        {
            component.GetType().GetMethod(operation, [typeof(string)])
                ?.Invoke(component, BindingFlags.DoNotWrapExceptions, null, [text], null);
        }
    }
}
