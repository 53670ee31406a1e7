using Engine;

namespace Davo3VScene;

/// <summary>A material that a star of a dish or a level of the staff needs.</summary>
public sealed class MaterialsViewData
{
    public string id = "";
    public Picture? imgSprite;
    public string name = "";
    public int ownedCount;
    public int needCount;
    public int type;
}
