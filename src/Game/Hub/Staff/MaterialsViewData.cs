using Engine;

namespace Davo3VScene;

/// <summary>A material that the next star of a dish or the next level of a clerk costs.</summary>
public sealed class MaterialsViewData
{
    public string id = "";
    public Picture? imgSprite;
    public string name = "";
    public int ownedCount;
    public int needCount;
    public int type;
}
