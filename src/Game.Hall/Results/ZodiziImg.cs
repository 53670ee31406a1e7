using Engine;
using GameScene;
using KVX;
using Review;

/// <summary>The picture of a drink as it was served, in its cup and with its spoon or straw.</summary>
public sealed class ZodiziImg : Component
{
    /// <summary>
    /// Shows a drink. Cup and tableware are numbers of <see cref="CookingToolEnum"/>; without a cup the plain one is shown.
    /// </summary>
    public void Init(int cupTool, string zodiziId, int tablewareTool)
    {
        var cup = (CookingToolEnum)cupTool;
        Object.Draw("back", Layer($"Back/{cup}") ?? Layer($"Back/{CookingToolEnum.Cup1}"));
        Object.Draw("drink", Layer("Contents/" + zodiziId));
        Object.Draw("tableware", Layer($"Tool/{(CookingToolEnum)tablewareTool}"));
        Object.Draw("front", Layer($"Front/{cup}") ?? Layer($"Front/{CookingToolEnum.Cup1}"));
    }

    private static Picture? Layer(string name) => Function.Vantor.LoadSprite("Drink/" + name);
}
