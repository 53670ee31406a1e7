using Engine;

namespace Davo3VScene;

public sealed class PersonIntroduceViewData
{
    public string id = "";
    public string name = "";
    public Picture? imgSprite;
    public string description = "";
}
