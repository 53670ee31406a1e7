using Dialog3D;
using Engine;

namespace Davo3VScene
{
    public enum MoneyNotEnoughFrom
    {
        Normal = 0,

        /// <summary>Furniture was being placed, which is given up with the dialog.</summary>
        PutFurniture = 1,
    }
}

namespace Gloabal
{
    /// <summary>A way to more money.</summary>
    public sealed class LinkViewInfo
    {
        public RedirectInfo redirectInfo { get; set; } = new();

        public Picture? imgSprite { get; set; }

        public string name { get; set; } = "";

        public string description { get; set; } = "";

        /// <summary>What to do there, for places that don't show it.</summary>
        public string hint { get; set; } = "";
    }
}
