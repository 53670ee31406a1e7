using Engine;

namespace ShopCompetitionScene;

public static partial class ProConst
{
    public static partial class CommonLoad
    {
        [PublicAPI]
        public static Picture? LoadDuanWeiSprite(string pId) => Load("doll", pId);
    }
}
