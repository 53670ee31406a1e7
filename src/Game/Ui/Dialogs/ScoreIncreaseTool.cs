using Engine;
using Gloabal;
using KVX;

namespace Dialog3D;

/// <summary>Lets a number rise over a form.</summary>
public sealed class ScoreIncreaseTool(UIContext view)
{
    private const string Template = "ScoreIncreaseUI";

    private readonly SceneObject? template = VantorFunction.LoadPrefab("Dialog/Prefabs/" + Template);

    /// <summary>Takes the place of a number that still rises there.</summary>
    public void Show(SceneObject parent, long number)
    {
        parent.Find(Template)?.DestroyNow();
        if (template == null)
            return;

        var made = view.InstantiatePrefab(template);
        made.SetParent(parent, keepPlace: false);
        made.Name = Template;
        made.Need<Text>("Main/Text").Text = number.ToString();
    }
}
