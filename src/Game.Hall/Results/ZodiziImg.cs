using Engine;
using GameScene;
using KVX;
using Review;

/// <summary>A drink as it was served: in its cup, and with its spoon or straw.</summary>
public sealed class ZodiziImg : Component
{
    /// <summary>The cup and the tableware are numbered as in <see cref="CookingToolEnum"/>; without a cup it is the plain one.</summary>
    public void Init(int cupTool, string zodiziId, int tablewareTool)
    {
        var cup = (CookingToolEnum)cupTool;
        Object.Draw("cup", Layer($"Tool/{cup}") ?? Layer($"Tool/{CookingToolEnum.Cup1}"));
        Object.Draw("body", cup is CookingToolEnum.GlassCup1 or CookingToolEnum.GlassCup2 ? Layer("Body/" + zodiziId) : null);
        Object.Draw("filling", Layer("Filling/" + zodiziId));
        Object.Draw("tableware", Layer($"Tool/{(CookingToolEnum)tablewareTool}"));
    }

    private static Picture? Layer(string name) => Function.Vantor.LoadSprite("Drink/" + name);
}
