using Engine;

namespace Davo3VScene;

/// <summary>What the card that introduces a person shows.</summary>
public sealed class PersonIntroduceViewData
{
    public string id = "";
    public string name = "";
    public Picture? imgSprite;
    public string description = "";
}
