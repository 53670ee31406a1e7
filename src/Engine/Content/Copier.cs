/*
 * Copies object trees in two passes. CopyTree first makes blank objects and fresh components and
 * notes in a dictionary which copy belongs to which original; Link then carries the settings over,
 * once each possible target has its copy. Both collections keep growing over the life of the
 * instance, so make a new Copier for each copy.
 */
using System.Collections;

namespace Engine;

/// <summary>Copies a tree of objects with their components; links inside the tree lead to the copies.</summary>
internal sealed class Copier(World world)
{
    /// <summary>
    /// Holds objects and components alike, compared by reference so that two equal ones are not
    /// taken for one.
    /// </summary>
    private readonly Dictionary<object, object> copies = new(ReferenceEqualityComparer.Instance);
    private readonly List<(Component From, Component To)> components = [];

    public SceneObject Copy(SceneObject original)
    {
        var copy = CopyTree(original);
        Link();
        return copy;
    }

    /// <summary>
    /// The original itself gets no copy, so settings below that point to it go on pointing to it.
    /// </summary>
    public List<SceneObject> CopyChildren(SceneObject original)
    {
        var result = original.Children.Select(CopyTree).ToList();
        Link();
        return result;
    }

    private SceneObject CopyTree(SceneObject original)
    {
        var copy = original.Blank(world);
        copies[original] = copy;
        foreach (var component in original.Components)
        {
            if (component.IsDestroyed)
                continue;

            // Needs a public constructor without parameters on each component type.
            var twin = (Component)Activator.CreateInstance(component.GetType())!;
            copies[component] = twin;
            copy.Add(twin);
            components.Add((component, twin));
        }

        foreach (var child in original.Children)
            copy.Adopt(CopyTree(child));

        return copy;
    }

    private void Link()
    {
        foreach (var (from, to) in components)
        {
            foreach (var setting in Setting.Of(from.GetType()))
                setting.Set(to, Linked(setting.Get(from)));

            // Runs after the settings, so the twin already has them.
            to.TakeOver(from);
        }
    }

    private object? Linked(object? value)
    {
        switch (value)
        {
            case null or string or ValueType:
                return value;
            case Array array:
                // The array is cloned so that original and copy don't share one. Value elements
                // are done with that; references are replaced one by one.
                var copy = (Array)array.Clone();
                if (!array.GetType().GetElementType()!.IsValueType)
                    for (int i = 0; i < copy.Length; i++)
                        copy.SetValue(Linked(copy.GetValue(i)), i);

                return copy;
            case IList list when value.GetType().IsGenericType:
                var twin = (IList)Activator.CreateInstance(value.GetType())!;
                foreach (object? item in list)
                    twin.Add(Linked(item));

                return twin;
            default:
                // What lies outside the copied tree, such as a shared resource, stays the same
                // object.
                return copies.GetValueOrDefault(value, value);
        }
    }
}
