/*
 * Builds a tree of scene objects from an XML element. Read makes the whole tree first and only
 * then resolves links between objects, which wait in a list until all targets exist. Each object
 * starts from a template copy or a blank, gets its components, then the values of its looks and
 * last its own, so that the nearest value wins. Faults are told with their line and reading goes
 * on. The list of links is not emptied, so use one reader for one Read.
 */
using System.Collections;
using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>
/// Reads a tree of objects from XML. A capitalised element is an object: <c>Node</c> is a bare one, any other name adds the
/// component of that name. <c>script</c> adds a component by its full name, a <c>use</c> element one more. Attributes place the
/// object or set its components; <c>look</c> takes over a defined look, <c>template</c> the content of another template.
/// </summary>
internal sealed class TemplateReader(World world, string file, Func<string, SceneObject?>? findTemplate = null)
{
    /// <summary>
    /// Looks being applied at this moment, by which a look that leads back to itself is noticed.
    /// </summary>
    private readonly HashSet<XElement> openLooks = [];
    private readonly List<(SceneObject At, Component Owner, Setting Setting, string Text, XObject Source)> links = [];

    public SceneObject Read(XElement element)
    {
        var root = ReadObject(element, file);
        foreach (var link in links)
            Link(link.At, link.Owner, link.Setting, link.Text, link.Source);

        return root;
    }

    private SceneObject ReadObject(XElement element, string from)
    {
        var at = Base(element);
        // The root is named after its file up to the first dot, so "Shop.some.xml" gives Shop;
        // other objects are named after their element.
        string usualName = element.Parent == null ? Path.GetFileNameWithoutExtension(file).Split('.')[0] : element.Name.LocalName;
        at.Name = (string?)element.Attribute("name") ?? usualName;
        if (world.Templates.RemembersPlaces)
            at.WrittenAt = $"{from}:{LineOf(element)}";

        // Components come first because the attributes of looks and element need something to be
        // set on.
        AddComponents(at, element);
        foreach (var look in LooksOf(element))
            Fill(at, look.Element, look.File, isLook: true);

        Fill(at, element, from, isLook: false);
        return at;
    }

    private SceneObject Base(XElement element)
    {
        string? path = (string?)element.Attribute("template");
        if (path == null)
            return SceneObject.ForTemplate("", world);
        // The template is copied because the one found may serve others and must stay unchanged.
        // The lookup given to the constructor goes before that of the world.
        if ((findTemplate ?? world.Templates.Get)(path) is { } template)
            return new Copier(world).Copy(template).AsTemplate();

        Tell(element, $"There is no template \"{path}\"");
        // A blank object takes its place, so the rest of the element is still read and its faults
        // are told too.
        return SceneObject.ForTemplate("", world);
    }

    /// <summary>
    /// Must be used up in a foreach: each look is closed again only when the caller asks for the
    /// next one.
    /// </summary>
    private IEnumerable<(XElement Element, string File)> LooksOf(XElement element)
    {
        foreach (string name in ((string?)element.Attribute("look") ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (world.Templates.Looks.Find(name) is not { } look)
            {
                Tell(element, $"There is no look \"{name}\"");
                continue;
            }

            // It stays open while the caller uses it, so that neither its own looks nor its children can lead back to it.
            if (!openLooks.Add(look.Element))
            {
                Tell(element, $"The look \"{name}\" holds itself");
                continue;
            }

            // The looks beneath come out first, so the look that names them can overrule their
            // values.
            foreach (var below in LooksOf(look.Element))
                yield return below;

            yield return look;
            // Closing it lets a sibling or a later object use the same look again.
            openLooks.Remove(look.Element);
        }
    }

    private void AddComponents(SceneObject at, XElement element)
    {
        string kind = element.Name.LocalName;
        // These three names stand for an object without a component of its own.
        if (kind is not ("Node" or "Scene" or "Look"))
            AddComponent(at, kind, element);
        if ((string?)element.Attribute("script") is { } script)
            AddComponent(at, script, element);
    }

    private Component? AddComponent(SceneObject at, string name, XElement element)
    {
        if (TypeNames.Find(name) is not { IsAbstract: false } type || !type.IsSubclassOf(typeof(Component)))
        {
            Tell(element, $"There is no component \"{name}\"");
            return at.Add(new StandIn { Missing = name });
        }

        // A component of exactly this type, for example from the template, is used again instead
        // of added twice. A subclass doesn't count.
        return at.Components.FirstOrDefault(c => c.GetType() == type) ?? at.Add(type);
    }

    private void Fill(SceneObject at, XElement element, string from, bool isLook)
    {
        // An element's own script was added by AddComponents before; a look's is added only here.
        if (isLook && (string?)element.Attribute("script") is { } script)
            AddComponent(at, script, element);

        // Asked before placing, because placing may make a rectangle and so change the answer.
        bool hasOwnSize = HasOwnSize(at, element);
        Placement.Apply(at, element, Tell, hasOwnSize);

        foreach (var attribute in element.Attributes())
        {
            string name = attribute.Name.LocalName;
            // These are handled elsewhere and are no settings.
            if (name is "name" or "look" or "script" or "template" or "change")
                continue;
            // Placement has dealt with these, except a "size" it was told to leave for the
            // component.
            if (Placement.Knows(name) && !(hasOwnSize && name == "size"))
                continue;

            if (!Set(at, at.Components, name, attribute.Value, attribute))
                Tell(attribute, $"Nothing here has a setting \"{name}\"");
        }

        foreach (var child in element.Elements())
        {
            // Lower case marks an instruction to this object, upper case a child object.
            if (char.IsLower(child.Name.LocalName[0]))
                Use(at, child);
            else
                AddChild(at, child, from);
        }

        // Only text directly in this element counts. It comes after the children because one of
        // them may be the one to show it.
        string text = string.Concat(element.Nodes().OfType<XText>().Select(t => t.Value)).Trim();
        if (text.Length > 0 && !SetText(at, text, element))
            Tell(element, "Nothing here shows a text");
    }

    // Cameras, sprites and colliders in the world have a size, but no rectangle.
    private static bool HasOwnSize(SceneObject at, XElement element) =>
        at.Rect == null && !element.Attributes().Any(a => a.Name.LocalName is "at" or "anchors" or "pivot" or "offset" or "inset")
        && at.Components.Any(c => Setting.Find(c.GetType(), "size") != null);

    // A child of the same name as one from the look or template below it changes that one instead of standing beside it.
    private void AddChild(SceneObject at, XElement child, string from)
    {
        // Without a name, change="true" or an object found by that name, the child is added as a
        // new one.
        if ((string?)child.Attribute("name") is { } name && (string?)child.Attribute("change") == "true" && at.FindDeep(name) is { } known)
        {
            AddComponents(known, child);
            foreach (var look in LooksOf(child))
                Fill(known, look.Element, look.File, isLook: true);

            Fill(known, child, from, isLook: false);
            return;
        }

        at.Adopt(ReadObject(child, from));
    }

    private void Use(SceneObject at, XElement element)
    {
        if (element.Name.LocalName != "use" || (string?)element.Attribute("type") is not { } name)
        {
            Tell(element, $"\"{element.Name.LocalName}\" is unknown; write <use type=\"...\"/> for one more component");
            return;
        }

        if (AddComponent(at, name, element) is not { } component || component is StandIn)
            return;

        foreach (var attribute in element.Attributes())
        {
            if (attribute.Name.LocalName == "type")
                continue;

            // Only this component is searched, while attributes of an object try all its
            // components.
            if (!Set(at, [component], attribute.Name.LocalName, attribute.Value, attribute))
                Tell(attribute, $"{name} has no setting \"{attribute.Name.LocalName}\"");
        }
    }

    private bool SetText(SceneObject at, string text, XElement element)
    {
        // The object's own components come first, then its children in depth; the first with a
        // "text" setting takes it.
        if (Set(at, at.Components, "text", text, element))
            return true;

        foreach (var child in at.Children)
            if (SetText(child, text, element))
                return true;

        return false;
    }

    private bool Set(SceneObject at, IReadOnlyList<Component> components, string name, string text, XObject source)
    {
        // Runs backwards, so that of two components with the same setting the one added last gets
        // it.
        for (int i = components.Count - 1; i >= 0; i--)
        {
            if (components[i] is StandIn)
                return true;
            if (Setting.Find(components[i].GetType(), name) is not { } setting)
                continue;

            if (IsLink(setting.Type))
                links.Add((at, components[i], setting, text, source));
            else
                SetValue(components[i], setting, text, source);

            return true;
        }

        return false;
    }

    private void SetValue(Component owner, Setting setting, string text, XObject source)
    {
        // Only a warning; the value is set all the same.
        if (Fonts.Missing(text) is { } character)
            Tell(source, $"No font can draw \"{character}\"");

        try
        {
            object? value = ItemType(setting.Type) is { } item
                ? ParseList(setting.Type, item, text)
                : Conversion.Parse(setting.Type, text, world);
            setting.Set(owner, value);
        }
        catch (Exception e)
            when (e is FormatException or ArgumentException or OverflowException or System.Reflection.TargetInvocationException)
        {
            // What a property setter throws arrives wrapped by reflection, so the inner exception
            // has the useful message.
            Tell(source, $"{setting.Name}: {(e.InnerException ?? e).Message}");
        }
    }

    private object ParseList(Type type, Type item, string text)
    {
        // Commas part the items, so the numbers within one need blanks: "1 2, 3 4" gives two
        // vectors.
        string[] parts = text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        return MakeList(type, item, parts.Select(p => Conversion.Parse(item, p, world)).ToList());
    }

    private static object MakeList(Type type, Type item, IReadOnlyList<object?> values)
    {
        var list = type.IsArray ? Array.CreateInstance(item, values.Count) : (IList)Activator.CreateInstance(type)!;
        for (int i = 0; i < values.Count; i++)
        {
            // An array has its full length from the start and can't grow; a new list is empty and
            // has no index to write to.
            if (type.IsArray)
                list[i] = values[i];
            else
                list.Add(values[i]);
        }

        return list;
    }

    /// <summary>Links name objects by their path from the object that carries the setting, or from the top with a leading slash.</summary>
    private void Link(SceneObject at, Component owner, Setting setting, string text, XObject source)
    {
        object? Target(string path, Type type)
        {
            // A leading slash searches from the top only. Otherwise the path is tried from the
            // object itself, then by a deep search of the whole tree.
            var target = path.StartsWith('/') ? at.Root.Find(path) : at.Find(path) ?? at.Root.FindDeep(path);
            // For a component or an interface, the first component at the target that fits is
            // taken.
            object? found = type == typeof(SceneObject) ? target : target?.Components.FirstOrDefault(type.IsInstanceOfType);
            if (found == null)
                Tell(source, $"{setting.Name}: there is no {type.Name} at \"{path}\"");

            return found;
        }

        if (ItemType(setting.Type) is { } item)
        {
            string[] paths = text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
            setting.Set(owner, MakeList(setting.Type, item, [.. paths.Select(p => Target(p, item))]));
        }
        else
        {
            // A target that wasn't found has been told and sets null; in a list, null keeps its
            // place among the items.
            setting.Set(owner, Target(text, setting.Type));
        }
    }

    /// <summary>
    /// Null means a single value; only arrays and exactly List count as lists.
    /// </summary>
    private static Type? ItemType(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0] : null;

    private static bool IsLink(Type type)
    {
        var one = ItemType(type) ?? type;
        // An interface without a parser is taken as a link to a component that implements it.
        return one == typeof(SceneObject) || typeof(Component).IsAssignableFrom(one) || one.IsInterface && !Conversion.Knows(one);
    }

    private void Tell(XObject source, string message) =>
        world.Content.Tell(new ContentProblem(file, LineOf(source), message));

    /// <summary>
    /// The number is 0 where the XML was loaded without line information.
    /// </summary>
    private static int LineOf(XObject source) => source is IXmlLineInfo line ? line.LineNumber : 0;
}
