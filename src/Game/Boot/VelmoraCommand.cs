using Engine;
using QVFW;

namespace Gloabal;

/// <summary>Takes what the publisher's statistics want to know.</summary>
public partial class VelmoraCommand : BaseCommand
{
    public class VelmoraEventParam
    {
        public string eventName = "";
        public JsonTree jsonData = JsonTree.NewObject();
    }
}
